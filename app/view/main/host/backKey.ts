import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import type { Shell } from './globals';

const mainScenes = new Set([
  'EIPScene',
  'login',
  'message',
  'mainMessage',
  '_mine',
  '_message',
  '_workPass',
  '_email',
  '_addressBookHome',
  '_mainMessage',
  '_home',
  '_baibaoxiang1',
  '_baibaoxiang2',
  '_baibaoxiang3',
  '_baibaoxiang4',
  '_baibaoxiang5',
  '_memorandumA',
]);

const pressedWithin = (shell: Shell, milliseconds: number) =>
  shell.lastBackPressed > 0 && Date.now() - shell.lastBackPressed <= milliseconds;

/** How the back key closes the page on top. */
export function closePage() {
  services.router.jumpPop();
  // It counts what the pages over it may have changed.
  if (globals.myActions.currentScene === 'commonPage') eventBus.emit('updateCommonPageData');
}

/** A second press on a main page leaves the app; elsewhere a press closes the page. */
export function onBackAndroid(shell: Shell): boolean {
  if (mainScenes.has(globals.myActions.currentScene)) {
    if (pressedWithin(shell, 1000)) {
      host.BackHandler.exitApp();
      return false;
    }
    shell.lastBackPressed = Date.now();
    return true;
  }
  closePage();
  return true;
}

/** Asked last, for what nobody else took. */
export function _onExitApp(shell: Shell): boolean {
  if (globals.myActions.state.index > 0) {
    globals.myActions.pop();
    return true;
  }
  if (pressedWithin(shell, 2000) && Platform.OS === 'android') host.CommonTools.onBackPressed();
  shell.lastBackPressed = Date.now();
  return true;
}
