import type { BackKeyFace } from '@app/services/native/types';
import { leaveApp, phoneScreen } from './homeScreen';
import { profile } from './profile';

type Handler = () => boolean | null | undefined;
const handlers: Array<{ ask: Handler }> = [];

export const BackHandler: BackKeyFace = {
  addEventListener(_type, ask) {
    const handler = { ask };
    handlers.push(handler);
    return {
      remove() {
        const at = handlers.indexOf(handler);
        if (at >= 0) handlers.splice(at, 1);
      },
    };
  },
  press: () => pressBack(),
  exitApp() {
    if (profile.platform === 'android') leaveApp('closed');
  },
};

/** For the app in front. The latest handler is asked first; when none takes the key, the app is left. */
export function pressBack() {
  if (phoneScreen.current !== 'app') return;
  for (const handler of [...handlers].reverse()) {
    try {
      if (handler.ask()) return;
    } catch (error) {
      reportError(error);
    }
  }
  BackHandler.exitApp();
}

/**
 * On a hand-held phone the system's back gesture walks the browser's history: one step is kept to catch it.
 * Once the app is closed, the next one leaves the page.
 */
export function catchHistoryBack() {
  const guard = () => history.pushState({ backKey: true }, '');
  guard();
  window.addEventListener('popstate', () => {
    pressBack();
    if (phoneScreen.current === 'app') guard();
  });
}
