import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { appStyles } from '@app/services/theme';
import { ColorData } from '@app/services/theme/palettes';

export type DisplayMode = 0 | 1 | 2;

/** Scenes whose colours follow the mode at once; the others are drawn by day. */
const followers = [
  '_addressBookHome',
  '_mine',
  '_workPass',
  '_home',
  'EIPScene',
  'tabbar',
  'login',
  '_message',
  'mainMessage',
  '_email',
  'message',
];

/** 1 day, 2 night. Mode 2 follows the clock: night from 21:00 to 06:59. */
export function styleFor(mode: unknown, hour: number): 1 | 2 {
  if (Number(mode) === 2) return hour >= 21 || hour < 7 ? 2 : 1;
  return Number(mode) === 1 ? 2 : 1;
}

export function switchStyle(style: 1 | 2, redraw: () => void, force = false) {
  if (style === globals.styleModel && !force) return;
  services.utils.nightModeChange(style === 2);
  globals.styleModel = style;
  const follows = followers.includes(globals.myActions.currentScene);
  appStyles.color = follows && style === 2 ? ColorData.NIGHTDATA : ColorData.DAYDATA;
  redraw();
}

/** Reads the user's setting and draws by day or by night. */
export async function applyDisplayMode(redraw: () => void) {
  try {
    const mode = await globals.storageUtil.getValue('displayMode');
    switchStyle(styleFor(mode, new Date().getHours()), redraw);
  } catch {
    globals.storageUtil.setKeyValue('displayMode', 0).catch(() => {});
    switchStyle(1, redraw, true);
  }
}
