/*
 * Installs a small Android host that collects the handlers of the back key; `pressBack` asks the
 * newest first and stops at one that takes it.
 */
import { installHost } from '@app/services/native/host';

const handlers: Array<() => unknown> = [];

installHost({
  profile: { platform: 'android', pixelRatio: 2, statusBarHeight: 24 },
  BackHandler: {
    addEventListener(_type, handler) {
      handlers.push(handler);
      return { remove: () => void handlers.splice(handlers.indexOf(handler), 1) };
    },
    exitApp() {},
  },
});

/** Answers whether somebody took the key. */
export const pressBack = () => [...handlers].reverse().some((ask) => ask());
