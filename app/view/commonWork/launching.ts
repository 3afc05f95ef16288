import { requestFace } from '@app/components/base/requestFace';
import { apiTableIndex } from '@app/services/api';
import { type AppMenuItem, isClosed, type StatusCallback } from '@app/services/appMenus';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { rememberPage } from '@app/services/router/rememberPage';
import { _GoToWork, ButtonCom } from '@app/view/launcher';

export type Launch = (item: AppMenuItem, status?: StatusCallback) => void;

/** For pages that were opened without a launcher: the app grid under them launches. */
export const launchByGrid: Launch = (item) => eventBus.emit('GoToWorkDetial', item);

/** A tap on an app: as everywhere, but a launchable one goes through `launch`. */
export function openApp(item: AppMenuItem, launch: () => void, other?: () => void) {
  if (item.type === 'click' && !isClosed(item)) launch();
  else _GoToWork(item, undefined, other);
}

/** Calls `opened` once the launch has succeeded; one that reports nothing has. */
export function countLaunch(launch: (status: StatusCallback) => void, opened: () => void) {
  let isOpen = true;
  let comesLater = false;
  const settle = (hasOpened: boolean) => {
    if (isOpen && hasOpened) opened();
    isOpen = false;
  };
  launch((status) => {
    if (status === 'show' || status === 'delay') comesLater = true;
    else if (status !== 'dismiss') settle(status === 'resolve');
  });
  if (!comesLater) settle(true);
}

/** The number of new mails is fresh when the page opens, unless the mail server keeps the user waiting. */
const PATIENCE = 800;
let isOpening = false;

export function openAllApps(fun?: (apps: AppMenuItem[]) => void) {
  if (isOpening) return;
  isOpening = true;
  const isHere = rememberPage();
  const open = () => {
    if (!isOpening) return;
    isOpening = false;
    clearTimeout(limit);
    // Or the page would lie over what came in the meantime, the sign-in of an expired session for one.
    if (!isHere()) return;
    jumpToPage('commonWork', { title: '全部', fun, _GoToWorkDetail: ButtonCom });
  };
  const limit = setTimeout(open, PATIENCE);
  eventBus.emit('refreshButtonCardNum');
  const user = globals.userInfo;
  requestFace.sendPost({
    url: apiTableIndex.MainApi.getEmailUnReadCount,
    body: {},
    success: ({ code, message }) => {
      if (user) user.UnreadCount = code === 200 && message?.state === true ? message.data?.unreadCount : 0;
      open();
    },
    error: open,
  });
}
