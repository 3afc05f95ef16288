import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import type { AppState } from '@app/store';
import { showTabs } from '@tests/tabs';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { launchGreetingCheck, showBirthdayModal } from './greetings';

const day = (days: number, years = 30) => ({
  isSet: true,
  value: dayjs().subtract(years, 'year').add(days, 'day').format('YYYY-MM-DD'),
});
const today = () => `${globals.userInfo?.id}${dayjs().format('YYYY/MM/DD')}`;

/** What comes by itself, in its order. */
let steps: string[];
beforeEach(async () => {
  await showTabs();
  steps = [];
  eventBus.removeAllListeners('appVersionCheck');
  eventBus.addListener('appVersionCheck', () => steps.push('version'));
  globals.isModalGoingShare = false;
  await globals.storageUtil.removeKey('hideBirthdayModalUserArray');
  await globals.storageUtil.removeKey('hideEntryDelvarineRemind');
});

const shown = () => {
  const { rootModal }: AppState = globals.store.getState();
  return Object.keys(rootModal).find((name) => rootModal[name].isShow);
};

/** Closes what is shown until nothing comes any more. */
async function closeAll() {
  for (let name = shown(); name; name = shown()) {
    steps.push(name);
    await page.getByRole('button', { name: '关闭' }).click();
    await new Promise((done) => setTimeout(done, 50));
  }
}

const entry = 'EntryDelvarineRemindModal';
const birthday = 'BirthdayModal';
const both = ['hideEntryDelvarineRemind', 'hideBirthdayModalUserArray'];

test.each<[string, birthday: object | undefined, joined: object | undefined, closed: string[], string[]]>([
  ['a plain day', day(1), day(2), [], ['version']],
  ['no dates at all', undefined, undefined, [], ['version']],
  ['a birthday', day(0), day(1), [], [birthday, 'version']],
  ['a birthday, closed before', day(0), day(1), ['hideBirthdayModalUserArray'], ['version']],
  ['an anniversary', day(1), day(0), [], [entry, 'version']],
  ['an anniversary, closed before', day(1), day(0), ['hideEntryDelvarineRemind'], ['version']],
  ['both', day(0), day(0, 5), [], [entry, birthday, 'version']],
  ['both, the anniversary closed before', day(0), day(0), ['hideEntryDelvarineRemind'], ['version']],
  ['both, the birthday closed before', day(0), day(0), ['hideBirthdayModalUserArray'], [entry, 'version']],
  ['a joining date without a value', day(0), { isSet: true, value: '' }, [], [birthday, 'version']],
])('launch on %s', async (_, born, joined, closed, expected) => {
  Object.assign(globals.userInfo!, { birthday: born, employedDate: joined });
  for (const list of closed) await globals.storageUtil.setKeyValue(list, ['other', today()]);
  await launchGreetingCheck();
  await closeAll();
  expect(steps).toEqual(expected);
  const kept = await Promise.all(both.map((list) => globals.storageUtil.getValue(list).catch(() => [])));
  expect(kept.map((list) => list.includes(today()))).toEqual(
    both.map((list, at) => closed.includes(list) || expected.includes([entry, birthday][at])),
  );
});

test('a greeting opened by hand leads on to nothing; after a share neither', async () => {
  Object.assign(globals.userInfo!, { birthday: day(0), employedDate: day(0, 8) });
  const { openGreeting } = await import('./greetings');
  await openGreeting(entry, { data: 8, clickActivate: true });
  await closeAll();
  await openGreeting(entry, { data: '8' });
  globals.isModalGoingShare = true;
  await closeAll();
  expect(steps).toEqual([entry, entry]);
});

test('an expired session closes the greeting for the day of the user who saw it', async () => {
  Object.assign(globals.userInfo!, { birthday: day(0) });
  const [user, entryOfToday] = [globals.userInfo, today()];
  let calls = 0;
  await showBirthdayModal(() => calls++);
  await expect.element(page.getByText('生日快乐')).toBeVisible();
  globals.userInfo = null;
  globals.store.dispatch({ type: 'closeAllModal' });
  await expect.poll(() => steps).toEqual(['version']);
  const kept = () => globals.storageUtil.getValue('hideBirthdayModalUserArray').catch(() => []);
  await expect.poll(kept).toEqual([entryOfToday]);
  globals.userInfo = user;
  globals.store.dispatch({ type: 'toMainPage' });
  await showBirthdayModal(() => calls++);
  expect([shown(), calls]).toEqual([undefined, 2]);
});
