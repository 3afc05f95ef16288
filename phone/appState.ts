import { createListeners } from '@app/services/events/listeners';
import type { AppStateFace, AppStateStatus } from '@app/services/native/types';

/** What keeps the app from being in front: the page is hidden, the home screen lies over it ... */
const reasons = new Set<string>();
const changes = createListeners<AppStateStatus>();
let forced: AppStateStatus | undefined;
let current: AppStateStatus = 'active';

function update() {
  const next = forced ?? (reasons.size ? 'background' : 'active');
  if (next === current) return;
  current = next;
  changes.emit(next);
}

export function sendToBackground(reason: string) {
  reasons.add(reason);
  update();
}

export function bringToFront(reason: string) {
  reasons.delete(reason);
  update();
}

/** For tests; undefined follows the page again. */
export function forceAppState(state: AppStateStatus | undefined) {
  forced = state;
  update();
}

/** A page that is hidden or being closed counts as the background. */
export function followPage() {
  const look = () => (document.visibilityState === 'hidden' ? sendToBackground : bringToFront)('page');
  document.addEventListener('visibilitychange', look);
  window.addEventListener('pageshow', look);
  window.addEventListener('pagehide', () => sendToBackground('page'));
  look();
}

export const AppState: AppStateFace = {
  get currentState() {
    return current;
  },
  addEventListener: (_type, handler) => changes.add(handler),
};
