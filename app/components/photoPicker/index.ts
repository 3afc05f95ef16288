export { ImagePreviewModal } from './ImagePreviewModal';
export { LoadingImage, type LoadingImageProps } from './LoadingImage';
export { type ChosenPicture, PhotoItemControl, type PhotoItemControlProps } from './PhotoItemControl';
export { type PictureRead, SelectPhotoControl, type SelectPhotoControlProps } from './SelectPhotoControl';
