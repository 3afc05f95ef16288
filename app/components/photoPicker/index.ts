export { ImagePreviewModal } from './ImagePreviewModal';
export type { ChosenPicture } from './PhotoItemControl';
export { SelectPhotoControl, type SelectPhotoControlProps } from './SelectPhotoControl';
