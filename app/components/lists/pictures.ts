import { Images, pictureFile } from '../images';

export const errorPicture = pictureFile('common/errorPageImg.png');
export const emptyPicture = Images.icon_empty_data.source;
