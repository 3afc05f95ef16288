import { globals } from '@app/services/globals';
import { launchMini } from '@app/services/miniProgram/launchMini';
import { Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import type { AppState } from '@app/store';

type Params = Record<string, unknown>;

interface MiniProgram {
  appId: string;
  header: Params;
  /** Name under which its use is recorded. */
  track?: string;
  showsTitle?: boolean;
  /** iOS needs a moment for the way back to the app, but for this program. */
  atOnce?: boolean;
}

/** What a notification leads to; nothing opens nothing. */
export type Target =
  { scene: string; params?: Params } | { mini: MiniProgram } | { toast?: string } | undefined;

export const scene = (key: string, params?: Params): Target => ({ scene: key, params });
export const toast = (text?: string): Target => ({ toast: text });

/** Header of a mini program with the page that it begins with. */
export function headerWith(page?: string, more: Params = {}): Params {
  const header = { ...services.miniProgramAuth.getMiniprogramHeader(), ...more };
  return page ? { ...header, notQuery: { page } } : header;
}

/** The same without what some programs are not told about the user. */
export function shortHeader(page?: string): Params {
  const { password, displayName, open_id, ...header } = headerWith(page);
  return header;
}

function launch({ appId, header, track, showsTitle, atOnce }: MiniProgram) {
  const open = () =>
    track
      ? launchMini(appId, header, track, !showsTitle)
      : services.miniProgramBridge.LaunchMini(appId, header, !showsTitle);
  if (Platform.OS === 'ios' && !atOnce) setTimeout(open, 300);
  else open();
}

/** Panels over the tabs, which would lie over the page, too. */
function closePanels() {
  const { rootModal }: AppState = globals.store.getState();
  for (const name of ['WorkbenchSideMenu', 'MoreTableModal'])
    if (rootModal[name]?.isShow) globals.store.dispatch({ type: 'showModal', name, isShow: false });
}

export function openTarget(target: Target) {
  if (!target) return;
  if (!('toast' in target)) closePanels();
  // An update would not help: notifications also name pages that no version has.
  if ('scene' in target) jumpToPage(target.scene, target.params, null);
  else if ('mini' in target) launch(target.mini);
  else if (target.toast) services.utils.showMessage(target.toast);
}
