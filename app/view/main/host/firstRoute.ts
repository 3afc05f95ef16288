import { apiTableIndex } from '@app/services/api';
import { config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import type { AccountInfo, GestureInfo, UserInfo } from '@app/services/session/types';
import { commonStrings } from '@app/services/strings/common';
import { login } from '@app/services/strings/login';
import { rest } from '@app/services/tools/rest';
import dayjs from 'dayjs';
import type { Shell } from './globals';

const minute = 60_000;
const day = 86_400_000;
/** So long a locked screen waits for the server's word on a session that seems to be over. */
const PATIENCE = 4000;
const BLINK = 300;
/** Pages that open without a session. */
const openToAll = ['service', 'feedBackIndex', 'commonProblem', 'problemDetail', 'problemFication'];

export interface StoredRecords {
  session: Promise<UserInfo | null>;
  account: Promise<AccountInfo | null>;
  gesture: Promise<GestureInfo | null>;
  version: Promise<Record<string, any> | null>;
}

/** The lock returns after its interval; an expired session goes to the sign-in first. */
export function lockDecision(
  now: number,
  expires: string | undefined,
  absentSince: number,
  minutes: number,
  grace = config.IsProduct ? 0 : day,
) {
  if (dayjs(expires).valueOf() + grace <= now) return 'login';
  const absence = now - absentSince;
  // Setting the clock back must not keep the lock away.
  return absence < 0 || absence > minutes * minute ? 'gestureLogin' : 'EIPScene';
}

/** In a cellar the sign-in page would only keep the user from what is on the phone. */
const canSignIn = () =>
  new Promise<boolean>((resolve) =>
    services.requestUtils.post({
      url: apiTableIndex.Login.turingVerification,
      body: {},
      headers: { Authorization: '' },
      success: () => resolve(true),
      error: () => resolve(false),
    }),
  );

/** Decides between the sign-in, the gesture lock and the main tabs, and goes there. */
export function createFirstRoute(shell: Shell, records: StoredRecords, followAppState: () => void) {
  const scene = () => globals.myActions.currentScene;
  /** From a page over the tabs the back key leads into the app, so no such page may keep the lock away. */
  const isOverTabs = () => globals.myActions.state.routes.some(({ routeName }) => routeName === 'EIPScene');

  host.CommonTools.holdPagesWhile(() => ['login', 'gestureLogin'].includes(scene()));

  function trackStay(target: string) {
    if (target === 'login') {
      host.Tracking.endDuration(globals.trackDurationGuid);
      host.Tracking.endDuration(globals.trackDurationGuid_login);
      return;
    }
    globals.trackDurationGuid_login = host.Tracking.beginDuration(globals.strings.Track_LoginDurationAll);
    services.utils.imLogin();
  }

  let decidedAt = 0;

  /** Runs at the end of the decision and at the end of the advert; the later of the two moves. */
  function takeRoute() {
    if (!shell.canChangeRoute) return;
    followAppState();
    const target = shell.nextPage;
    if (!target) return;
    // The phone slept under the advert, so the lock may be due by now.
    if (target === 'EIPScene' && Date.now() - decidedAt > minute) return void _verifyFirstRoute();
    trackStay(target);
    // The sign-in screen leads on by itself.
    if (scene() === 'login') return;
    if (target === 'EIPScene') services.router.jumpToDefaultPage();
    else if (target !== scene()) services.router.jumpToPage(target);
    setTimeout(() => eventBus.emit('RefreshRouterTabbar'), 300);
  }

  function goTo(target: 'login' | 'gestureLogin' | 'EIPScene') {
    const current = scene();
    if (target === 'login' && openToAll.includes(current) && !isOverTabs()) return;
    const stays =
      (target === 'EIPScene' && current !== 'advertiseView') ||
      (target === 'gestureLogin' && (current === 'login' || (current === 'service' && !isOverTabs())));
    if (stays) {
      shell.nextPage = current;
      host.SplashScreen.hide();
      return;
    }
    if (target === 'EIPScene') globals.curSceneIndex = 2;
    if (target === 'gestureLogin') host.CommonTools.closePages();
    shell.nextPage = target;
    decidedAt = Date.now();
    takeRoute();
  }

  /** `isAsked`: the server has been asked about an expired session, and has not refused it. */
  async function _verifyFirstRoute(isAsked = false) {
    // The lock is on screen: it decides what comes next.
    if (scene() === 'gestureLogin') return;
    const [session, account, gesture, absentSince] = await Promise.all([
      globals.userInfo === undefined ? records.session : globals.userInfo,
      globals.accountInfo === undefined ? records.account : globals.accountInfo,
      globals.gestureInfo === undefined ? records.gesture : globals.gestureInfo,
      shell.lastInactiveTime,
    ]);
    if (!session?.access_token || !account?.userName) return goTo('login');
    services.pushManager.register(session.access_token, session.open_id ?? '');
    services.miniProgramBridge.registerID(account.userName);
    const { isOpen, password, interval } = gesture || {};
    if (!isOpen || !password) return goTo('EIPScene');
    const target = lockDecision(Date.now(), session.expires_time, absentSince, Number(interval));
    if (target !== 'login') return goTo(target);
    // A renewal that is slow or has failed can still come; the sign-in would end the session.
    if (isAsked) return goTo('gestureLogin');
    const asked = canSignIn();
    const answer = await Promise.race([asked, rest(BLINK)]);
    goTo(answer ? 'login' : 'gestureLogin');
    const isLocked = () => ['advertiseView', 'gestureLogin'].includes(scene());
    if (answer === undefined && (await asked) && isLocked()) goTo('login');
  }

  /**
   * Start of the app: a first start and a new version sign in anew. `asked` answers the first request to the server,
   * which is sent once the store has named the user.
   */
  async function start(
    fetchNavigation: () => Promise<string>,
    asked: () => Promise<unknown> | undefined = () => undefined,
  ) {
    const last = await records.version;
    if (last?.version !== config.Version) {
      const shown = !last;
      const record = { version: config.Version, hasShowGuide: shown, hasShowJobGuide: shown };
      globals.storageUtil.setKeyValue(config.Global_LastVersion, record).catch(() => {});
      if (!last) globals.storageUtil.setKeyValue(config.Global_FirstMessage, true).catch(() => {});
      return goTo('login');
    }
    // The request needs the session's token and the bar's own order needs the user.
    const [session, , gesture] = await Promise.all([records.session, records.account, records.gesture]);
    if (!session?.access_token) return goTo('login');
    try {
      await fetchNavigation();
    } catch (reason) {
      globals.publicToast.showMessage(
        reason === login.noNetwork ? reason : commonStrings.dataRequestFailed,
        2,
      );
      return goTo('login');
    }
    // That renews a session which has expired overnight.
    const isExpired = gesture?.isOpen && dayjs(session.expires_time).valueOf() <= Date.now();
    if (isExpired) {
      await Promise.race([asked()?.catch(() => {}), rest(PATIENCE)]);
      // The server has ended it: the user may have signed in again by now.
      if (scene() !== 'advertiseView') return;
    }
    await _verifyFirstRoute(isExpired);
  }

  return { start, _verifyFirstRoute, takeRoute };
}
