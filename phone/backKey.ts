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

/** As many pages are closed by the back gesture alone, without a tap between them. */
const MOST_STEPS = 20;

/**
 * A phone's back gesture and a desktop's back button walk the browser's history. Browsers pass over steps that were made
 * without a tap, so each tap lays one ahead. Once the app is closed, the next gesture leaves the page.
 */
export function catchHistoryBack() {
  const laid = (): number => history.state?.backSteps ?? 0;
  const lay = () => {
    if (phoneScreen.current === 'app' && laid() < MOST_STEPS)
      history.pushState({ backSteps: laid() + 1 }, '');
  };
  window.addEventListener('pointerup', lay, true);
  window.addEventListener('popstate', () => {
    if (phoneScreen.current !== 'app') return;
    pressBack();
    if (!laid()) lay();
    else if (phoneScreen.current !== 'app') history.go(-laid());
  });
}
