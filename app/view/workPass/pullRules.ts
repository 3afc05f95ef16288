import { host, Platform } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { Dimensions } from 'react-native';

/** Ways above the place where the page rests. */
const REFRESH = 80;
const TOP_SCREEN = 160;

export type PullZone = 'work' | 'back' | 'refresh' | 'top';

/** What letting go means, by the distance from the place of rest; negative is above it. */
export function zoneAt(distance: number): PullZone {
  if (distance >= 0) return 'work';
  if (distance >= -REFRESH) return 'back';
  return distance >= -TOP_SCREEN ? 'refresh' : 'top';
}

export const pullHint = (zone: PullZone) =>
  zone === 'top' ? '下拉进入负一屏' : zone === 'refresh' ? '松开刷新' : '下拉刷新';

/** Height of the screen above the work view, and the offset at which the page rests below it. */
export function pageLayout() {
  const { height } = Dimensions.get('window');
  if (Platform.OS === 'ios') return { top: height, rest: 0 };
  const { StatusBarHeight, TabbarHeight } = appStyles.cssSize;
  const extra = host.AppDeviceInfo.DeviceName === 'QCOM-BTD' ? TabbarHeight : 0;
  const top = height + StatusBarHeight + extra;
  return { top, rest: top + 10 };
}
