import { setting } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { NOT_LOADED } from '@app/services/sceneRouter';
import type { Shell } from './globals';

const icons = setting('quickEntryIcons') || '/images/quickEntry';
const entry = (title: string, picture: string) => ({
  title,
  url: new URL(`${icons}/${picture}.png`, location.origin).href,
});

/** Entries above the conversation list; one account has no circle. */
function quickEntries(userName: string | undefined) {
  const all = [
    entry('旧消息', 'oldMessage'),
    entry('发文', 'dispatch'),
    entry('岚峰圈', 'circle'),
    entry('日程', 'schedule'),
  ];
  const withoutCircle = userName === setting('accountWithoutCircle', 'guest');
  return withoutCircle ? all.filter(({ title }) => title !== '岚峰圈') : all;
}

export const giveQuickEntries = () =>
  services.utils.setQuickEntryData(quickEntries(globals.accountInfo?.userName));

/** The start does not wait for its code. */
async function showOtherTabs(shell: Shell) {
  try {
    const { MoreTableModal: modal } = await import('../moreTable');
    const data = { data: globals.moduleColl, moreTabData: shell.moreModuleColl };
    globals.store.dispatch({ type: 'showModal', name: 'MoreTableModal', modal, isShow: true, data });
  } catch {
    services.utils.showMessage(NOT_LOADED);
  }
}

/** The work tab is out of sight then: it loads again when the tab that was pressed has what it shows. */
const HIDDEN_TAB_DELAY = 1000;

/** What the pages behind the tabs hear of a press on the bar. */
export function onNavigationClicked(
  shell: Shell,
  { key, repeatPress }: { key: string; repeatPress: boolean },
) {
  switch (key) {
    case 'mainMessage':
      giveQuickEntries();
      eventBus.emit('RefreshMessage');
      return eventBus.emit('stopVideo');
    case 'email':
      return eventBus.emit('stopVideo');
    case 'addressBookHome':
      eventBus.emit('stopVideo');
      return void setTimeout(() => eventBus.emit('Global_VodOrorRefresh'), HIDDEN_TAB_DELAY);
    case 'home':
      if (!repeatPress) return;
      eventBus.emit('stopVideo');
      return eventBus.emit('Global_InformationRefresh');
    case 'moreTable':
      return void showOtherTabs(shell);
  }
}
