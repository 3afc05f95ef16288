import { Dimensions } from 'react-native';
import { host } from '../native/host';
import { color, DAYDATA, lookSheet } from './palettes';
import type { AppStyles } from './types';

export { byMode, ColorData, color } from './palettes';
export type { AppStyles, Palette } from './types';

const NOTCHED_HEIGHTS = [812, 896, 844, 926, 852, 932];

/** What a page that loads before the phone is in place reckons with. */
const usualPhone = { platform: 'android', pixelRatio: 2, statusBarHeight: 24 } as const;

export function buildAppStyles(): AppStyles {
  const { width, height } = Dimensions.get('window');
  const { platform, pixelRatio, statusBarHeight } = host.profile ?? usualPhone;
  const IsIOS = platform === 'ios';
  const IsIphoneX = IsIOS && NOTCHED_HEIGHTS.includes(height);
  const iosBar = IsIphoneX ? 44 : 20;
  return {
    color,
    cssSize: {
      DeviceWidth: width,
      DeviceHeight: height,
      minSize: 1 / pixelRatio,
      StatusBarHeight: IsIOS ? iosBar : statusBarHeight,
      TabbarHeight: 49,
    },
    fontSize: { specialBig: 17, big: 16, someBig: 15, normal: 14, someSmall: 13, small: 12, mini: 10 },
    kDefine: { IsIOS, IsIphoneX },
    containerView: { flex: 1, backgroundColor: DAYDATA.colorBgGray },
    center: { alignItems: 'center', justifyContent: 'center' },
  };
}

let built: AppStyles | undefined;

function measured() {
  if (built) return built;
  const styles = buildAppStyles();
  if (host.profile) built = styles;
  return styles;
}

const sheet = document.createElement('style');
sheet.textContent = lookSheet;
document.head.append(sheet);

/**
 * Whether an element and all in it have the colours of the day, or follow the display mode: `data-look` of scenes and
 * of the layers over them.
 */
export type Look = 'day' | 'mode';

/** Turns everything that follows the display mode, without drawing it anew. */
export const showNight = (isNight: boolean) =>
  document.documentElement.toggleAttribute('data-night', isNight);

/** The theme. Colours follow the element that they are used in. Sizes are taken once, from the first use with the phone in place. */
export const appStyles: AppStyles = {
  color,
  get cssSize() {
    return measured().cssSize;
  },
  get fontSize() {
    return measured().fontSize;
  },
  get kDefine() {
    return measured().kDefine;
  },
  get containerView() {
    return measured().containerView;
  },
  get center() {
    return measured().center;
  },
};
