import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { AppStateStatus } from '@app/services/native/types';
import { noteAbsence } from '@app/services/session/startUp';
import { keepClock } from '@app/services/tools/serverTime';
import { showBirthdayModal } from '@app/view/birthdayRemind';
import { applyDisplayMode } from './displayMode';
import type { Shell } from './globals';
import { quickPunch } from './launchChecks';
import { refreshMapProvider } from './mapProvider';

/** The window gains or loses the height of the system's navigation bar. */
export function followNavigationBar() {
  let exists: boolean | undefined;
  const ask = async () => {
    const now = await host.CommonTools.isNavigationBarExist();
    const before = exists;
    exists = now;
    if (before === undefined || before === now) return;
    const height = (await host.CommonTools.getNavigationHeight()) / host.profile.pixelRatio;
    globals.windowHeight += now ? -height : height;
    eventBus.emit('windowHeightChanged');
  };
  return () => (Platform.OS === 'android' ? ask().catch(() => {}) : undefined);
}

export function createAppStateHandler(
  shell: Shell,
  decideRoute: (isPicking?: boolean) => void,
  checkNavigationBar: () => void,
) {
  function onBackground() {
    eventBus.emit('hidePersonalDataMusic');
    // Leaving from the lock counts as never having come back.
    if (globals.myActions.currentScene === 'gestureLogin') return;
    shell.lastInactiveTime = Promise.resolve(noteAbsence());
  }

  function onActive() {
    refreshMapProvider();
    void applyDisplayMode(shell.redraw);
    if (globals.isVirtualBackground) {
      globals.isVirtualBackground = false;
      // From a picker that was left open somebody else may come back, hours later.
      return decideRoute(true);
    }
    if (globals.myActions.currentScene === '_workPass') eventBus.emit('Global_VodOrorRefresh');
    decideRoute();
    // Help is open to those who are not signed in, too.
    if (!globals.userInfo?.access_token) return;
    showBirthdayModal();
    quickPunch();
  }

  return (next: AppStateStatus) => {
    const scene = globals.myActions.currentScene;
    const last = globals.appState;
    if (scene === 'advertiseView' || next === last) return;
    if (scene === 'login') {
      globals.appState = next;
      // A sign-in can end in the background: the lock counts from here.
      if (next === 'background') {
        keepClock();
        shell.lastInactiveTime = Promise.resolve(Date.now());
      }
      return;
    }
    if (next === 'active' && last && globals.userInfo?.open_id)
      host.Tracking.trackFunction('loginBackToFront');
    checkNavigationBar();
    if (next === 'active' && last === 'inactive') return;
    globals.appState = next;
    if (next === 'background') onBackground();
    if (next === 'active') onActive();
  };
}
