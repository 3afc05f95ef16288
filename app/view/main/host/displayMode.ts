import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';

/** 1 day, 2 night. Mode 2 follows the clock: night from 21:00 to 06:59. */
export function styleFor(mode: unknown, hour: number): 1 | 2 {
  if (Number(mode) === 2) return hour >= 21 || hour < 7 ? 2 : 1;
  return Number(mode) === 1 ? 2 : 1;
}

/** Reads the user's setting and draws by day or by night. */
export async function applyDisplayMode(redraw: () => void) {
  const mode = await globals.storageUtil.getValue('displayMode').catch(() => undefined);
  const isFirstTime = mode === undefined;
  if (isFirstTime) globals.storageUtil.setKeyValue('displayMode', 0).catch(() => {});
  const style = styleFor(mode, new Date().getHours());
  if (style === globals.styleModel && !isFirstTime) return;
  services.utils.nightModeChange(style === 2);
  globals.styleModel = style;
  const { currentScene } = globals.myActions;
  services.router.applySceneTheme(currentScene);
  services.router.applySceneStatusBar(currentScene);
  redraw();
}
