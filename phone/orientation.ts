import { createListeners } from '@app/services/events/listeners';
import type { OrientationFace } from '@app/services/native/types';

type ScreenPosition = 'portrait' | 'landscape';

const changes = createListeners<ScreenPosition>();
export const onOrientationChange = changes.add;
let current: ScreenPosition = 'portrait';

function turn(position: ScreenPosition) {
  if (current === position) return;
  current = position;
  changes.emit(position);
  // Older iPhones have none.
  const screen = window.screen.orientation as
    | { lock?: (position: ScreenPosition) => Promise<void> }
    | undefined;
  // Most browsers turn the screen only for a page that fills it; the user then turns the phone.
  screen?.lock?.(position).catch(() => {});
}

export const Orientation: OrientationFace = {
  lockToPortrait: () => turn('portrait'),
  lockToLandscape: () => turn('landscape'),
};
