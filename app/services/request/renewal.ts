import { appConstants } from '../config';
import { eventBus } from '../events';
import { globals } from '../globals';
import { host } from '../native/host';
import { services } from '../registry';
import type { SessionGlobals, TokenRecord } from '../session/types';
import {
  forgetUserInfo,
  isSignedIn,
  rememberToken,
  setUserInfo,
  storeUserInfo,
  updateUserInfo,
} from '../session/userInfo';
import { login } from '../strings/login';
import { trackEventNames } from '../strings/trackEventNames';
import { serverNow, serverTime } from '../tools/serverTime';
import { writeCookies } from './cookies';

/** What goes along with a renewal must not undo it: the new tokens count as soon as they are there. */
function attempt(step: () => void) {
  try {
    step();
  } catch (error) {
    reportError(error);
  }
}

function takeTokens(token: TokenRecord) {
  updateUserInfo({
    access_token: token.access_token,
    expires_in: token.expires_in,
    refresh_token: token.refresh_token,
    im_id: token.userId,
    [appConstants.Global_LoginTime]: Date.now(),
    expires_time: token.expires_time,
    token_type: token.token_type,
    open_id: token.open_id,
    id: token.open_id,
  });
  // Who signed out during the renewal gets no notifications, and is not signed in at the next start.
  if (!isSignedIn()) return;
  attempt(() => services.pushManager.register(token.access_token, token.open_id));
  attempt(() => writeCookies(globals.userInfo));
  void storeUserInfo();
}

/** Codes by which the sign-in service says that the sign-in no longer holds. Whatever else goes wrong may pass. */
const refusals = [400, 401, 403];
export const isSessionOver = (failure: any) => refusals.includes(Number(failure?.code));

const ended = () =>
  Object.assign(new Error('The session that was to be renewed has ended'), { code: refusals[0] });

/** Renews the tokens, then lets the calls go on that waited for it. The phone's module holds the refresh token. */
export async function refreshToken(): Promise<void> {
  const hasSameToken = rememberToken();
  const waiting: SessionGlobals['httpWaitting'] = [];
  Object.assign(globals, { refreshToken: true, httpWaitting: waiting });
  const end = () => {
    // The next session may be in a renewal of its own by now.
    if (globals.httpWaitting === waiting) Object.assign(globals, { refreshToken: false, httpWaitting: [] });
  };
  try {
    const token = await host.UserLogin.refreshToken();
    if (!hasSameToken()) throw ended();
    attempt(() => host.Tracking.trackFunction(trackEventNames.Track_LoginRefreshTokenSuccess));
    takeTokens(token);
  } catch (failure) {
    attempt(() => host.Tracking.trackFunction(trackEventNames.Track_LoginRefreshTokenFail));
    end();
    if (isSessionOver(failure) && hasSameToken()) attempt(handleTokenInvalid);
    for (const goOn of waiting) attempt(() => goOn(failure));
    throw failure;
  }
  end();
  for (const goOn of waiting) attempt(() => goOn());
}

/**
 * For a call whose token was refused: settles when it may be sent again, and rejects when the tokens were not renewed.
 * `hasSameToken` is from the time when the call was sent.
 */
export function afterRenewal(hasSameToken: () => boolean): Promise<void> {
  if (globals.refreshToken) {
    return new Promise((resolve, reject) => {
      globals.httpWaitting.push((failure) => (failure ? reject(failure) : resolve()));
    });
  }
  // Refused for the former token: another renewal would help nobody.
  return hasSameToken() ? refreshToken() : Promise.resolve();
}

const NOTICE_PAUSE = 5000;
let noticeTimer: ReturnType<typeof setTimeout> | undefined;

function tellUser() {
  const { currentScene, prevScene } = globals.myActions;
  if (currentScene === 'advertiseView' || noticeTimer !== undefined) return;
  noticeTimer = setTimeout(() => (noticeTimer = undefined), NOTICE_PAUSE);
  const isWithinValidity = serverTime(globals.userInfo?.expires_time).valueOf() > serverNow();
  if (isWithinValidity) globals.publicToast.showMessage(login.accountInvalid);
  else if (prevScene !== 'advertiseView') globals.publicToast.showMessage(login.tokenInvalid);
}

/** The tokens cannot be renewed: tells the user and leads to the sign-in screen. */
function handleTokenInvalid() {
  host.SplashScreen.hide();
  tellUser();
  services.miniProgramAuth.dropPendingChecks();
  if (globals.myActions.currentScene === 'login') return eventBus.emit('LoginLoadingHide');
  void forgetUserInfo();
  setUserInfo(null);
  globals.store.dispatch({ type: 'closeAllModal' });
  services.router.jumpToLogin();
}

export function resetForTest() {
  clearTimeout(noticeTimer);
  noticeTimer = undefined;
}
