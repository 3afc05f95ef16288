import { host } from '../native/host';
import type { MiniProgramBridge } from './types';

/** The caller's fields are the program's query; what stands under `notQuery` goes beside it. */
function launchOptions(appId: string, params: Record<string, any> = {}) {
  const { notQuery, ...query } = params;
  const options = { query: { ...query, miniAppId: appId }, ...notQuery };
  return typeof options.page === 'string' ? { ...options, page: options.page.trim() } : options;
}

/** The app's side of the container in which the group's mini programs run. */
export const miniProgramBridge: MiniProgramBridge = {
  get RNMpaas() {
    return host.RNMpaas;
  },

  LaunchMini(appId, params, hideTitle, onExit = () => {}) {
    host.RNMpaas.LaunchMini(appId, launchOptions(appId, params), Boolean(hideTitle), onExit);
  },

  parseAppId(text) {
    try {
      const links = decodeURIComponent(text).matchAll(
        /scheme=mpaas:\/\/platformapi\/startapp\?appId=([^&]*)&/g,
      );
      return [...links].at(-1)?.[1] ?? '';
    } catch {
      return '';
    }
  },

  ScanQRLaunchMini(text, params, callback) {
    const appId = miniProgramBridge.parseAppId(text) || text;
    host.RNMpaas.ScanQRLaunchMini(text, launchOptions(appId, params), callback);
  },

  callbackTiny: (callbackId, data) => host.RNMpaas.callbackTiny(callbackId, data),
  callbackTinyChannel: (channelId, data) => host.RNMpaas.callbackTinyChannel(channelId, data),
  bringRnToBack: (params) => host.RNMpaas.bringRnToBack?.(params),
  bringRnToFront: (params) => host.RNMpaas.bringRnToFront?.(params),
  registerID: (userId) => host.RNMpaas.registerID(userId),
  loginOUt: () => host.RNMpaas.loginOUt(),
  updateAllApp: () => host.RNMpaas.updateAllApp(),
};
