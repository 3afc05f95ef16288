import { TabAddressBookApi } from '@app/services/api/TabAddressBookApi';
import { services } from '@app/services/registry';
import { Declined } from '@app/services/request/ask';
import { phoneControls } from '@phone/controls';
import { startSignedIn } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Life } from './life';

const url = TabAddressBookApi.contactsInfo;
const path = 'AddressBook/Info';
let life: Life;
let told: string[];

beforeEach(async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  life = new Life(() => undefined);
  await clearServerLog();
  told = [];
  vi.spyOn(services.utils, 'showMessage').mockImplementation((text) => void told.push(String(text)));
  onTestFinished(() => void vi.restoreAllMocks());
});

test('two questions to one address are both answered; of one kind only the newer is', async () => {
  const seen: unknown[] = [];
  await failNext(path, { isHeld: true, times: 4, body: { state: true, data: 'x' } });
  const ask = (word: string, kind?: string) =>
    life.fetch({ url, body: { word }, kind, take: (data) => seen.push([word, data]) });
  for (const word of ['a', 'b']) ask(word);
  for (const word of ['c', 'd']) ask(word, 'search');
  await expect.poll(async () => (await serverLog(path)).length).toBe(4);
  await letGo();
  await expect.poll(() => seen.toSorted()).toEqual(['a', 'b', 'd'].map((word) => [word, 'x']));
});

test('what is sent: a form once, each row by itself; a fault of ours is no reason to send it again', async () => {
  const reported = vi.spyOn(globalThis, 'reportError').mockImplementation(() => {});
  const done = vi.fn();
  const accepted = () => {
    throw new Error('ours');
  };
  await failNext(path, { isHeld: true, times: 3, body: { state: true } });
  const send = (work?: string) => life.submit({ url, by: 'post', work, loading: false, accepted, done });
  const sent = [undefined, undefined, 'row 1', 'row 2', 'row 2'].map(send);
  await expect.poll(async () => (await serverLog(path)).length).toBe(3);
  await letGo();
  await Promise.all(sent);
  expect([done.mock.calls.length, reported.mock.calls.length, told]).toEqual([3, 3, []]);
});

test('who has thought better of it hears of no failure', async () => {
  const reported = vi.spyOn(globalThis, 'reportError').mockImplementation(() => {});
  const via = async () => {
    throw new Declined();
  };
  await life.submit({ url, by: 'post', via });
  expect([told, reported.mock.calls]).toEqual([[], []]);
});

test('no network is no word of the server, and nothing can have been done', async () => {
  const failed = vi.fn();
  const perhapsDone = vi.fn();
  const send = () => life.submit({ url, by: 'post', failText: '提交失败', failed, perhapsDone });
  await failNext(path, { status: 500 });
  await send();
  await failNext(path, { body: { state: false, message: '无权提交' } });
  await send();
  phoneControls.setOnline(false);
  await send();
  phoneControls.setOnline(true);
  expect(failed.mock.calls.map(([text, { isTold }]) => [text, isTold])).toEqual([
    ['提交失败', false],
    ['无权提交', true],
    ['无网络连接', false],
  ]);
  expect(perhapsDone).toHaveBeenCalledTimes(2);
});
