export { DefaultFooter, type DefaultFooterProps } from './DefaultFooter';
export { GridEditor } from './GridEditor';
export { ImageCropper, ImageCropper as default, type ImageCropperProps } from './ImageCropper';
