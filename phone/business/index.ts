import { eventBus } from '@app/services/events';
import type { HostModules } from '@app/services/native/types';
import { recordCall } from '../calls';
import { createListeners } from '../listeners';
import { UserLogin } from './userLogin';
import { businessViews } from './views';
import { CookieManager } from './webView/cookieJar';

const silent = (name: string) =>
  new Proxy(
    {},
    {
      get:
        (_, operation) =>
        (...args: unknown[]) =>
          recordCall(`${name}.${String(operation)}`, args),
    },
  );

/** Sign-in, chat, push, mini programs, web view and maps. */
export function createBusinessModules(): Partial<HostModules> {
  const business = createListeners<any>();
  return {
    UserLogin,
    IMNativeModule: silent('IMNativeModule') as HostModules['IMNativeModule'],
    IMNativeEventEmitter: { addListener: (_, handler) => business.add(handler) },
    PushModule: {
      registerPush() {},
      unregisterPush() {},
      areNotificationsEnabled: async () => true,
      startNotificationSettings() {},
      addListener: () => ({ remove() {} }),
    },
    QiYu: {
      ...(silent('QiYu') as HostModules['QiYu']),
      setUserInfo: async () => {},
      registerAppId() {},
      logout() {},
    } as any,
    RNMpaas: {
      registerID() {},
      loginOUt() {},
      updateAllApp() {},
      addListener: () => ({ remove() {} }),
    } as any,
    CookieManager,
    Location: {
      getCurrentPosition: (ok) => ok({ coords: { latitude: 39.9087, longitude: 116.4605 } }),
      stopObserving() {},
      getCurrentPosition2: () =>
        eventBus.emit('position', { coords: { latitude: 39.9087, longitude: 116.4605 } }),
    },
    views: businessViews as HostModules['views'],
  };
}
