export { ImagePreviewModal } from './ImagePreviewModal';
export type { ChosenPicture } from './PhotoItemControl';
export { type PictureRead, SelectPhotoControl, type SelectPhotoControlProps } from './SelectPhotoControl';
