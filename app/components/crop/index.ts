export { DefaultFooter } from './DefaultFooter';
export { ImageCropper, ImageCropper as default, type ImageCropperProps } from './ImageCropper';
