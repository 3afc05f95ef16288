import type { JSEncrypt } from 'jsencrypt';
import { apiTableIndex } from '../api';
import { globals } from '../globals';
import { services } from '../registry';
import { businessReply } from '../request/businessReply';
import type { SignInSession, SignInTools } from '../tools/types';
import {
  forgetUserInfo,
  isSignedIn,
  rememberUser,
  setUserInfo,
  storeNewSession,
  storeUserInfo,
  takeEmployeeData,
} from './userInfo';

const noUserInfo = '获取用户信息失败';
const ignore = () => {};

/** Too large for the first screen: the sign-in screen fetches it when it shows. */
let Rsa: typeof JSEncrypt | undefined;

export async function loadRsa() {
  Rsa ??= (await import('jsencrypt')).JSEncrypt;
}

export const signInTools: SignInTools = {
  onFetchUserInfo(callback) {
    const isSameUser = rememberUser();
    services.requestUtils.get({
      url: apiTableIndex.Login.getUserInfo,
      success: businessReply({
        accepted(data) {
          if (!isSignedIn() || !isSameUser()) return;
          takeEmployeeData(data);
          void storeUserInfo().then(() => callback?.(true, data));
        },
      }),
    });
  },

  /** The records in memory stay: the sign-in screen still compares with them. */
  clearWhenReLogin(hasSession = true) {
    if (hasSession) void forgetUserInfo();
    globals.storageUtil.removeKey('serviceData').catch(ignore);
    services.miniProgramBridge.loginOUt();
  },

  /**
   * One line of Base64, since it also travels in a header. Empty when the text or the key cannot be used, and before
   * `loadRsa` is done.
   */
  rsaEncryption(text, publicKey) {
    const rsa = Rsa && new Rsa();
    rsa?.setPublicKey(publicKey);
    return rsa?.encrypt(text) || '';
  },

  decrypt(text, privateKey) {
    const rsa = Rsa && new Rsa();
    rsa?.setPrivateKey(privateKey);
    return rsa?.decrypt(text) || '';
  },
};

export const signInSession: SignInSession = {
  async saveLoginUserInfo(token) {
    setUserInfo({
      access_token: token.access_token,
      expires_in: token.expires_in,
      imConnectionId: token.imConnectionId,
      refresh_token: token.refresh_token,
      token_type: token.token_type,
      userId: token.userId,
      expires_time: token.expires_time,
      open_id: token.open_id,
      isShowUpdateView: false,
    });
    try {
      const reply = await signInSession.getOAuthUserInfo();
      if (!globals.userInfo) return false;
      takeEmployeeData(reply.data);
      void storeNewSession();
      return true;
    } catch {
      setUserInfo(null);
      return false;
    }
  },

  async getOAuthUserInfo() {
    if (!globals.userInfo) return services.router.jumpToLogin();
    return new Promise((resolve, reject) => {
      const fail = () => reject(noUserInfo);
      services.requestUtils.get({
        url: apiTableIndex.Login.getUserInfo,
        // A sign-in that cannot be renewed must answer, too.
        ensureHandler: true,
        success: businessReply({
          accepted: (data, body) => (data ? resolve(body) : fail()),
          refused: fail,
        }),
        error: fail,
      });
    });
  },
};
