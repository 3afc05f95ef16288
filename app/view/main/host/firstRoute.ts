import { config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import type { Subscription } from '@app/services/events/listeners';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import type { AccountInfo, GestureInfo, UserInfo } from '@app/services/session/types';
import { commonStrings } from '@app/services/strings/common';
import { login } from '@app/services/strings/login';
import { onServerClock, serverNow, serverTime, setBackBy } from '@app/services/tools/serverTime';
import type { Shell } from './globals';

const minute = 60_000;
const day = 86_400_000;
/** Pages that open without a session. */
const openToAll = ['service', 'feedBackIndex', 'commonProblem', 'problemDetail', 'problemFication'];

export interface StoredRecords {
  session: Promise<UserInfo | null>;
  account: Promise<AccountInfo | null>;
  gesture: Promise<GestureInfo | null>;
  version: Promise<Record<string, any> | null>;
}

/**
 * The lock returns after its interval, and when the session's token has ended meanwhile. The next request renews that
 * behind it; the sign-in comes when the server refuses.
 */
export function isLockDue(
  now: number,
  absentSince: number,
  minutes: number,
  expires?: string,
  grace = config.IsProduct ? 0 : day,
) {
  const absence = now - absentSince;
  const end = serverTime(expires).valueOf() + grace;
  const hasEnded = serverNow(absentSince) < end && end <= serverNow(now);
  // Setting the clock back must not keep the lock away.
  return absence < 0 || absence > minutes * minute || hasEnded;
}

/** Another tab may have set a pattern. Where it has switched the lock off, that still comes at once and opens by itself. */
async function currentLock() {
  const known = globals.gestureInfo || null;
  return known?.isOpen ? known : services.utils.getGesturePwdInfo();
}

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

  let correction: Subscription | undefined;

  async function decide(knownLock: StoredRecords['gesture'], isPicking = false) {
    // The lock is on screen: it decides what comes next.
    if (scene() === 'gestureLogin') return;
    correction?.remove();
    const back = Date.now();
    const [session, account, lock, absentSince] = await Promise.all([
      globals.userInfo === undefined ? records.session : globals.userInfo,
      globals.accountInfo === undefined ? records.account : globals.accountInfo,
      knownLock,
      shell.lastInactiveTime,
    ]);
    if (!session?.access_token || !account?.userName) return goTo('login');
    services.pushManager.register(session.access_token, session.open_id ?? '');
    services.miniProgramBridge.registerID(account.userName);
    if (!lock?.isOpen || !lock.password) return goTo('EIPScene');
    const expires = isPicking ? undefined : session.expires_time;
    const isDue = () => isLockDue(back + setBackBy(), absentSince, Number(lock.interval), expires);
    if (isDue()) return goTo('gestureLogin');
    goTo('EIPScene');
    // The phone's clock may have been set back while nobody was here: the first answer of the server tells.
    const own = onServerClock(() => {
      own.remove();
      if (isDue()) goTo('gestureLogin');
    });
    // Another return may have been decided meanwhile.
    correction?.remove();
    correction = own;
  }

  /** After a picker of the phone only a long absence counts: a short one ends nothing that is being entered. */
  const _verifyFirstRoute = (isPicking?: boolean) => decide(currentLock(), isPicking);

  /** Start of the app: a first start and a new version sign in anew. */
  async function start(fetchNavigation: () => Promise<string>) {
    // The request needs the session's token and the bar's own order needs the user.
    const [last, session] = await Promise.all([records.version, records.session, records.account]);
    if (last?.version !== config.Version) {
      const shown = !last;
      const record = { version: config.Version, hasShowGuide: shown, hasShowJobGuide: shown };
      globals.storageUtil.setKeyValue(config.Global_LastVersion, record).catch(() => {});
      if (!last) globals.storageUtil.setKeyValue(config.Global_FirstMessage, true).catch(() => {});
      return goTo('login');
    }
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
    await decide(records.gesture);
  }

  return { start, _verifyFirstRoute, takeRoute };
}
