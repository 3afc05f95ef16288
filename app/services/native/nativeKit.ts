import { host } from './host';
import type { ImageKitFace, UserLoginFace } from './types';

const UserLogin: UserLoginFace = {
  userLogin: (request) => host.UserLogin.userLogin(request),
  refreshToken: () => host.UserLogin.refreshToken(),
  loginOut: () => host.UserLogin.loginOut(),
};

const ImageKit: ImageKitFace = {
  /** The phone's module wants a plain path. */
  detectorQrCode: ({ filePath }) =>
    host.ImageKit.detectorQrCode({ filePath: filePath.replace('file://', '') }),
};

export const nativeKit = {
  UserLogin,
  ImageKit,
  get AppDeviceInfo() {
    return host.AppDeviceInfo;
  },
};
