/*
 * Builds the scene table of the main tabs from pairs of a key and a loader, so that a page's code
 * is fetched when its `component` is called. The five numbered folder keys share one loader and
 * match the numbers that `numberFolders` gives out.
 */
import { type PageOf, scenesOf } from '@app/services/sceneRouter';
import { loadTab as loadAddressBook } from '@app/view/addressBook/tab';
import { loadTab as loadMail } from '@app/view/enterPriseEmail/tab';
import { loadTab as loadInformation } from '@app/view/information/tab';
import { loadTab as loadMemorandum } from '@app/view/memorandum/tab';
import { loadTab as loadMessages } from '@app/view/message/tab';
import { loadTab as loadTreasureBox } from '@app/view/treasureBox/tab';
import { loadTab as loadWorkTab } from '@app/view/workPass/tab';
import { loadFeatures } from '../registry';
import { mainTabMountHook } from './launchChecks';

const tab = (key: string, load: () => Promise<PageOf<'main'>>) => ({
  key,
  // `load` starts only after the features have resolved, and the hook then adds the launch checks;
  // a failure of either skips the hook and rejects.
  component: () => loadFeatures().then(load).then(mainTabMountHook),
});

/** The main tabs. All can be shown, although a user's bar lists fewer. */
export const mainScenesConfig = scenesOf('main', [
  tab('workPass', loadWorkTab),
  tab('email', loadMail),
  tab('addressBookHome', loadAddressBook),
  tab('mainMessage', loadMessages),
  tab('home', loadInformation),
  ...[1, 2, 3, 4, 5].map((number) => tab(`baibaoxiang${number}`, loadTreasureBox)),
  tab('memorandumA', loadMemorandum),
]);
