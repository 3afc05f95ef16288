/*
 * Gathers the business modules into one object, under the names that the host's types declare. The
 * modules are those imported here, not new ones, so a second call returns another object round the
 * same modules and their state.
 */
import type { HostModules } from '@app/services/native/types';
import { ChatApp } from './chatApp';
import { QiYu } from './customerService';
import { IMNativeEventEmitter, IMNativeModule } from './im/module';
import { MailComposer } from './mailComposer';
import { Location, MapSearch, placeOnDesk } from './map/location';
import { RNMpaas } from './miniProgram/container';
import { PushModule } from './push';
import { UserLogin } from './userLogin';
import { TRVideoMonitor } from './videoMonitor';
import { businessViews } from './views';
import { CookieManager } from './webView/cookieJar';

/**
 * `Pick` has the compiler check each module against the host's type; `views` keeps the exact type
 * of its own table.
 */
type BusinessModules = Pick<
  HostModules,
  | 'UserLogin'
  | 'IMNativeModule'
  | 'IMNativeEventEmitter'
  | 'PushModule'
  | 'QiYu'
  | 'RNMpaas'
  | 'ChatApp'
  | 'MailComposer'
  | 'TRVideoMonitor'
  | 'Location'
  | 'MapSearch'
  | 'CookieManager'
> & { views: typeof businessViews };

/** Sign-in, chat, push, mini programs, web view and maps. */
export function createBusinessModules(): BusinessModules {
  // Runs on each call, not on import.
  placeOnDesk();
  return {
    UserLogin,
    IMNativeModule,
    IMNativeEventEmitter,
    PushModule,
    QiYu,
    RNMpaas,
    ChatApp,
    MailComposer,
    TRVideoMonitor,
    Location,
    MapSearch,
    CookieManager,
    views: businessViews,
  };
}
