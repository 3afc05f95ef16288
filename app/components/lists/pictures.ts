import type { ImageSourcePropType } from 'react-native';

const files = import.meta.glob<ImageSourcePropType>(
  '../../images/common/{errorPageImg,icon_empty_data}.png',
  {
    eager: true,
    import: 'default',
  },
);

/** Undefined draws nothing. */
export const errorPicture = files['../../images/common/errorPageImg.png'];
export const emptyPicture = files['../../images/common/icon_empty_data.png'];
