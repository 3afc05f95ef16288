import { config } from './config';
import { eventBus } from './events';
import { attachmentOpener, base64FileWriter, fileHelper } from './files';
import { installGlobals, type StoreHandle } from './globals';
import { miniProgramAuth, miniProgramBridge } from './miniProgram';
import { host, Platform } from './native/host';
import { imBridge } from './native/imBridge';
import { PushManager } from './push';
import { services } from './registry';
import { requestUtils } from './request';
import { router } from './router';
import type { MyActions } from './sceneRouter/types';
import { globalDataTools, signInSession } from './session';
import { storageCallbacks, storageUtil } from './storage';
import { appStrings } from './strings';
import { appStyles } from './theme';
import { publicToast } from './toast';
import { installDateFormat } from './tools/dateFormat';
import { generalTools } from './tools/generalTools';
import { scaleSwitch, scaleTools } from './tools/scale';
import { shareTools } from './tools/shareTools';
import type { Utils } from './tools/types';

const commonTools = () =>
  Platform.OS === 'android'
    ? {
        isNavigationBarExist: () => host.CommonTools.isNavigationBarExist(),
        getNavigationHeight: () => host.CommonTools.getNavigationHeight(),
        onBackPressed: () => host.CommonTools.onBackPressed(),
      }
    : {};

/** The tool object of every screen. A later member replaces an earlier one of its name: `downloadFile`. */
function composeUtils(): Utils {
  const utilsCore = {
    ...storageCallbacks,
    ...generalTools,
    ...scaleSwitch,
    ...shareTools,
    ...scaleTools,
    ...imBridge,
  };
  const utilsExtra = { ...commonTools(), ...fileHelper, ...attachmentOpener, ...base64FileWriter };
  return { ...utilsCore, ...requestUtils, ...utilsExtra, ...globalDataTools };
}

/** Puts the services in place. The phone's modules are there before, the state store comes right after. */
export function installServices(myActions: MyActions, windowHeight: number) {
  installDateFormat();
  Object.assign(services, {
    requestUtils,
    router,
    session: signInSession,
    pushManager: PushManager,
    miniProgramBridge,
    miniProgramAuth,
    utils: composeUtils(),
  });
  installGlobals({
    eventBus,
    windowHeight,
    styleModel: 1,
    storageUtil,
    myActions,
    publicToast,
    strings: appStrings(),
    appStyles,
    requestUtils,
    NoTrackSend: config.NoTrackSend,
  });
  services.utils.initGlobalData();
}

export const installStore = (store: StoreHandle) => installGlobals({ store });
