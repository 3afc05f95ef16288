/*
 * Sorts the events of the instant-messaging module by `actionName` and hands each to the router,
 * the native chat, the push handler or the sign-in services. Address-book names are tested before
 * the switch, because there the action name is itself the scene to open and `data` goes along as
 * its parameters. A name that neither the set nor the switch knows does nothing.
 */
import { host } from '@app/services/native/host';
import type { IMToRNBusinessEvent } from '@app/services/native/types';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { pushMessageHandler } from '../push';
import { afterUnlock } from '../push/afterUnlock';

const quickEntryScenes = new Map([
  ['旧消息', 'oldMessage'],
  ['发文', 'newImportDispatch'],
  ['岚峰圈', 'enterpriseCircleHome'],
  ['日程', 'scheduleView'],
] as const);

/** Pages that the phone's list of the colleagues leads to. */
const addressBookScenes = new Set([
  'organizationalStructure',
  'myDepartment',
  'myLabel',
  'labelList',
  'externalContact',
  'addressBookDetail',
]);

/** What the instant-messaging module asks of the app. */
export function onBusinessEvent(event: IMToRNBusinessEvent) {
  if (addressBookScenes.has(event.actionName)) return void jumpToPage(event.actionName, event.data);
  switch (event.actionName) {
    case 'quickEntry': {
      // The title '日程' gives 'scheduleView'; missing data or an unlisted title gives undefined,
      // and no page opens.
      const scene = quickEntryScenes.get(event.data?.title);
      if (scene) jumpToPage(scene);
      return;
    }
    case 'chatAlert':
      return void afterUnlock(() => host.IMNativeModule.openGroupChat(event.data.id));
    case 'serviceNoToRn':
    case 'imMsgToRn':
      return pushMessageHandler.showMessageWhenBackstage(event);
    case 'imKickOut':
      return services.router.jumpToLogin();
    case 'imReLogin':
      return services.utils.imLogin();
  }
}
