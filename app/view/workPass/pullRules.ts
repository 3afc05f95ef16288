import { Platform } from '@app/services/native/host';

/** Ways that the page stands below its place. */
interface PullRules {
  refresh: number;
  top: number;
  /** Farther than this, the header makes room. */
  header: number;
  /** Milliseconds after which a page that is held still does what it would do when let go. */
  hold?: number;
}

const rules: Record<typeof Platform.OS, PullRules> = {
  android: { refresh: 80, top: 160, header: 10, hold: 500 },
  ios: { refresh: 50, top: 100, header: 0 },
};
export const pullRules = () => rules[Platform.OS];

export type PullZone = 'back' | 'refresh' | 'top';

/** What letting go means. */
export function zoneAt(way: number): PullZone {
  const { refresh, top } = pullRules();
  if (way > top) return 'top';
  return way > refresh ? 'refresh' : 'back';
}

export const pullHints: Record<PullZone, string> = {
  back: '下拉刷新',
  refresh: '松开刷新',
  top: '下拉进入负一屏',
};

export interface HeaderLook {
  isShown: boolean;
  /** Title and icons lie light on the banner. */
  isLight: boolean;
}

/** The header over a banner, by the offset of the page; negative while the page is pulled down. */
export function headerAt(offset: number, { isLight }: HeaderLook): HeaderLook {
  return {
    isShown: offset >= -pullRules().header,
    // Between the two the look stays, so that it does not flicker.
    isLight: offset > 55 ? false : offset < 45 || isLight,
  };
}

export const groundAt = (offset: number) => Math.max(0, Math.min(1, offset / 100));
