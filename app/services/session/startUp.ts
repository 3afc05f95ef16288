import { appConstants, OtherConfig } from '../config';
import { globals } from '../globals';
import { Platform } from '../native/host';
import { appStyles } from '../theme';
import { isRecord } from '../tools/isRecord';
import { scaleSwitch, scaleTools } from '../tools/scale';
import { keepClock, recallClock } from '../tools/serverTime';
import type { StartUpLoaders } from '../tools/types';
import { checkNextModalPriority, handleModalPriority } from './modalPriority';
import { readAccountInfo, readGestureInfo } from './records';
import { setUserInfo } from './userInfo';

/** A record that is missing or cannot be read counts as none. */
const stored = (key: string): Promise<any> => globals.storageUtil.getValue(key).catch(() => null);

const CLOCK = 'inactiveClock';

/** From here the lock counts. The servers' clock shows later whether that of the phone was set meanwhile. */
export function noteAbsence(): number {
  const now = Date.now();
  const { storageUtil } = globals;
  storageUtil.setKeyValue(appConstants.Global_InactiveTime, now).catch(() => {});
  storageUtil.setKeyValue(CLOCK, keepClock()).catch(() => {});
  return now;
}

async function versionRecord(key: string): Promise<Record<string, any> | null> {
  const record = await stored(key);
  return record?.version ? record : null;
}

function loadSwitch(key: 'isOpenSpeech' | 'isOpenTabBar', callback?: (found: boolean) => void) {
  globals.storageUtil.getValue(key).then(
    (value) => {
      if (value === null) return;
      globals[key] = value;
      callback?.(true);
    },
    () => callback?.(false),
  );
}

function setLayout() {
  const { statusBarHeight } = OtherConfig;
  const navBarHeight = Platform.OS === 'ios' ? 44 : OtherConfig.navBarHeight;
  const navHeight = statusBarHeight + navBarHeight;
  const bottomHeight = (appStyles.kDefine.IsIphoneX ? 34 : 0) + scaleTools.scaleSize(136) / 2;
  Object.assign(globals, {
    statusBarHeight,
    navBarHeight,
    navHeight,
    bottomHeight,
    middleContentHeight: globals.windowHeight - bottomHeight - navHeight - 20,
    shortcutEntranceHeight: globals.windowHeight - 50 - scaleSwitch.switchScaleSize(160),
  });
}

export const startUpLoaders: StartUpLoaders = {
  /** Runs again when the height of the window has been corrected. */
  initGlobalData() {
    setLayout();
    // The calls that wait for a running renewal must still get their turn.
    if (!globals.refreshToken) Object.assign(globals, { refreshToken: false, httpWaitting: [] });
    Object.assign(globals, {
      valueNotFirstLaunch: true,
      isOpenSpeech: true,
      isOpenTabBar: true,
      showSignCalendar: true,
      shouldVersionCheck: true,
      updateType: 0,
      silentUpdate: false,
      useCodePush: false,
      showingModalPriority: 0,
      handleModalPriority,
      checkNextModalPriority,
    });
  },

  async getGlobalUserInfo() {
    const user = await stored(appConstants.Global_UserInfo);
    if (!isRecord(user)) {
      globals.userInfo ??= null;
      return null;
    }
    setUserInfo(user);
    return user;
  },

  async getGlobalUserInfoGuide(callback) {
    await startUpLoaders.getGlobalUserInfo();
    callback?.();
  },

  async getGlobalAccountInfo() {
    const account = await readAccountInfo();
    if (!account?.userName) return null;
    globals.accountInfo = account;
    return account;
  },

  async getGesturePwdInfo() {
    const gesture = await readGestureInfo();
    globals.gestureInfo = gesture;
    return gesture;
  },

  getGlobalVersion: () => versionRecord(appConstants.Global_LastVersion),
  getGlobalGuide: () => versionRecord('kvzShowGuide'),
  async getGlobalInactiveTime() {
    const [clock, time] = await Promise.all([CLOCK, appConstants.Global_InactiveTime].map(stored));
    recallClock(clock);
    return time || Date.now();
  },

  getGlobalSpeechOpenInfo(callback) {
    loadSwitch('isOpenSpeech', callback);
  },

  getGlobalTabBarOpenInfo(moreItems, callback) {
    globals.isTabBarMoreData = Boolean(moreItems?.length);
    loadSwitch('isOpenTabBar', callback);
  },
};
