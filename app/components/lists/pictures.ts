import { Images } from '../images';

export const errorPicture = Images.error_page.source;
export const emptyPicture = Images.icon_empty_data.source;
