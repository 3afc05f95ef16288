import { appConstants } from '../config';
import { globals } from '../globals';
import { readLoginInfo } from '../session/records';
import type { ImBridge } from '../tools/types';
import { host } from './host';

const log = (...args: unknown[]) => globals.publicToast.log(...args);

/** Instant messaging and the phone's person picker. */
export const imBridge: ImBridge = {
  selectUsers: (request, callback) => host.IMNativeModule.selectUsers(request, callback),

  async imLogin() {
    try {
      const record = await readLoginInfo();
      if (!record?.userName) return log('IM获取到的账号记录是', record);
      const { userName, passwordIM } = record;
      const failed = (code: unknown, text: unknown) => log('IM登录状态:', code, text);
      host.IMNativeModule.imLogin(userName, passwordIM, () => log('IM登录成功'), failed);
    } catch {
      log('未读取到密码信息', appConstants.Global_PassWord);
    }
  },

  imLogout: () => host.IMNativeModule.imLogout(),

  nightModeChange(night) {
    log('模式状态:', night);
    host.IMNativeModule.nightMode(night);
  },

  setQuickEntryData: (entries) => host.IMNativeModule.setQuickEntryData(entries),
  sessionFilter: (index) => host.IMNativeModule.sessionFilter(index),
  createGroupChat: () => host.IMNativeModule.createGroupChat(),
  fileAssistant: () => host.IMNativeModule.fileAssistant(),
  parseQRCodeText: (text) => host.IMNativeModule.parseQRCodeText(text),
  shareToRerivudo: ({ title, content, url, icon }) =>
    host.IMNativeModule.shareToRerivudo(title, content, url, icon),
  setPcAndMobileAlert: (on) => host.IMNativeModule.setPcAndMobileAlert(on),
  getPcMobileAlertState: (callback) => host.IMNativeModule.getPcMobileAlertState(callback),
  openMessageSetting: () => host.IMNativeModule.openMessageSetting(),
  clearCache: () => host.IMNativeModule.clearCache(),
  clearMessageCache: () => host.IMNativeModule.clearMessageCache(),
  getCacheMessage: () => host.IMNativeModule.getCacheMessage?.(),
  reactNativeBack: (...args) => host.IMNativeModule.reactNativeBack(...args),
  openSessionList: (...args) => host.IMNativeModule.openSessionList(...args),
  openP2PChat: (...args) => host.IMNativeModule.openP2PChat(...args),
  openGroupChat: (...args) => host.IMNativeModule.openGroupChat(...args),
  setSessionListPadding: (...args) => host.IMNativeModule.setSessionListPadding(...args),
};
