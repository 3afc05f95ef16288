import { createListeners } from '@app/services/events/listeners';
import type { StatusBarFace, StatusBarState } from '@app/services/native/types';

const state: StatusBarState = {
  barStyle: 'dark-content',
  backgroundColor: 'transparent',
  translucent: false,
  hidden: false,
};
const changes = createListeners<StatusBarState>();

function set(change: Partial<StatusBarState>) {
  Object.assign(state, change);
  changes.emit(state);
}

export const StatusBar: StatusBarFace = {
  state,
  setBarStyle: (barStyle) => set({ barStyle }),
  setBackgroundColor: (backgroundColor) => set({ backgroundColor }),
  setTranslucent: (translucent) => set({ translucent }),
  setHidden: (hidden) => set({ hidden }),
};

export const onStatusBarChange = changes.add;
