import { host } from './host';

/** Album, camera, picture tools and code scanner of the phone. */
export const imagePickerFacade = {
  get ImageManager() {
    return host.ImageManager;
  },
  get ReadImageManager() {
    return host.ReadImageManager;
  },
  get ScanCodeView() {
    return host.views.ScanCodeView;
  },
  get AutoRotateImageView() {
    return host.views.AutoRotateImageView;
  },
};
