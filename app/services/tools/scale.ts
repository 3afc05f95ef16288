import { OtherConfig } from '../config/layout';
import { host } from '../native/host';
import { appStyles } from '../theme';

export const scaleTools = {
  /** Physical pixels as layout units. */
  scaleSize: (pixels: number) => Math.round(pixels / host.profile.pixelRatio),
};

export const scaleSwitch = {
  /** A length of the design, which is drawn for a given width, on this phone. */
  switchScaleSize: (designLength: number) =>
    Math.round((designLength * appStyles.cssSize.DeviceWidth) / OtherConfig.designWidth),
};
