import { config } from '../config';
import { eventBus } from '../events';
import { globals } from '../globals';
import { customerServiceBridge } from '../native/customerServiceBridge';
import { host } from '../native/host';
import { services } from '../registry';
import type { SceneParams } from '../sceneRouter/types';
import { setUserInfo } from '../session/userInfo';
import { toastHelper } from '../toast';
import {
  getHeaderWithMpParams,
  getTinyAppAllowedScope,
  jumpMpaasMiniprogramm,
  jumpToMiniprogramm,
} from './miniPrograms';
import { applySceneStatusBar, applySceneTheme } from './sceneLook';
import type { Router } from './types';

declare module '../globals' {
  interface Globals {
    /** Where the default tab is when its key names no scene: a folder tab and what it shows. */
    defaultTab?: { key: string; params?: SceneParams };
  }
}

function applySceneLook(key = globals.myActions.currentScene) {
  applySceneTheme(key);
  applySceneStatusBar(key);
}

const ignore = () => {};

export const router: Router = {
  jumpToPage(key, params = {}) {
    if (params.callBack) globals.pop_callBack = true;
    applySceneTheme(key);
    params.vcData = globals.vcData;
    globals.myActions.jump(key, params);
    globals.vcData = undefined;
    // What shows can be another scene: the page of a tab, or a lock that holds the new one back.
    applySceneStatusBar(globals.myActions.currentScene);
  },

  jumpPop(params = {}, own) {
    const { routes } = globals.myActions.state;
    if (routes.length < 2) return toastHelper.log('cant pop when at root', routes);
    globals.myActions.pop(params, own);
    applySceneLook();
  },

  jumpPopTo(key, own) {
    globals.myActions.popTo(key, own);
    applySceneLook();
  },

  replace(key, params) {
    // A page that a notification opened leaves this way for the tabs, which follow the night mode.
    if (key === 'EIPScene') applySceneTheme(key);
    globals.myActions.replace(key, params);
  },

  refresh(params = {}) {
    globals.myActions.refresh(params);
    applySceneLook();
  },

  jumpToPageAndRefresh(key, params = {}) {
    params.type = 'popAndReplace';
    router.jumpToPage(key, params);
    applySceneLook();
  },

  jumpToClient() {
    router.jumpToPage('EIPScene', { type: 'reset' });
  },

  jumpToDefaultPage() {
    globals.store.dispatch({ type: 'toMainPage' });
    router.jumpToClient();
    const { key, params } = globals.defaultTab ?? { key: globals.defaultPage ?? '' };
    // A tab that this version of the app does not have leaves the first one.
    if (globals.myActions.hasScene(key)) globals.myActions.jump(key, params);
    applySceneStatusBar(globals.myActions.currentScene);
  },

  jumpToLogin() {
    if (globals.trackDurationGuid_login) host.Tracking.endDuration(globals.trackDurationGuid_login);
    globals.storageUtil.removeKey('DeviceNotifiEnable').catch(ignore);
    services.pushManager.unregister().catch(ignore);
    services.utils.imLogout();
    customerServiceBridge.logout();
    globals.store.dispatch({ type: 'logout' });
    // A chat or a mini program of the former session would cover the sign-in.
    host.CommonTools.closePages();
    if (globals.myActions.currentScene !== 'login') return void router.jumpToPage('login');
    // The page is there already: a sign-in that waits there for its first tab has ended, too.
    services.utils.clearWhenReLogin();
    host.UserLogin.loginOut().catch(ignore);
    eventBus.emit('LoginLoadingHide');
  },

  loginOut(first, toLogin = false) {
    const { UserInfo, SincereCustomer } = config.StorageConfig;
    globals.storageUtil.multiRemoveStorageItem([UserInfo, SincereCustomer], () => {
      setUserInfo(null);
      globals.partnerUserInfo = undefined;
      host.UserLogin.loginOut().catch(ignore);
      services.utils.imLogout();
      if (typeof first === 'function') first();
      if (first === true || toLogin) router.jumpToPage('login');
    });
  },

  jumpToMiniprogramm,
  jumpMpaasMiniprogramm,
  getTinyAppAllowedScope,
  getHeaderWithMpParams,
  applySceneTheme,
  applySceneStatusBar,
};
