import { startSignedIn } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import { TabAddressBookApi } from '../api/TabAddressBookApi';
import { ask } from './ask';

test('a service without an envelope can refuse, too, and an error page is no answer', async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  const question = { url: TabAddressBookApi.contactsInfo, body: { userId: '10015' }, isBare: true };
  const answer = () =>
    ask(question).then(
      (data) => data,
      ({ name, message }) => `${name}: ${message}`,
    );
  const cases: Array<[Parameters<typeof failNext>[1], unknown]> = [
    [{ body: { state: false, message: '无权查看' } }, 'Error: 无权查看'],
    [{ kind: 'page' }, 'Error: 请求失败，请重试'],
    [{ status: 500 }, 'Error: 请求失败，请重试'],
    [{ kind: 'empty' }, undefined],
    [{ body: { state: 0, name: '甲' } }, { state: 0, name: '甲' }],
    [{ body: 'a+b/c' }, 'a+b/c'],
  ];
  for (const [fault, expected] of cases) {
    await failNext('AddressBook/Info', fault);
    expect(await answer()).toEqual(expected);
  }
});

test('what may lack its state changes something, whichever way it is asked', async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  const url = TabAddressBookApi.contactsInfo;
  await failNext('AddressBook/Info', { kind: 'empty' });
  expect(await ask({ url, mayLackState: true })).toBe(undefined);
  await failNext('AddressBook/Info', { kind: 'empty' });
  await expect(ask({ url })).rejects.toThrow('请求失败，请重试');
});

test('a null is nothing to the app, as is an empty text, and goes back with the record that it came in', async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  const url = TabAddressBookApi.contactsInfo;
  const data = {
    name: '甲',
    phone: null,
    posts: [null, { code: 1, unit: null }],
    byMonth: [null, 8, null, 9],
  };
  await failNext('AddressBook/Info', { body: { state: true, data } });
  const record = await ask<any>({ url });
  expect(['phone' in record, record.posts.length, 'unit' in record.posts[0]]).toEqual([false, 1, false]);
  expect([record.byMonth[1], record.byMonth[3]]).toEqual([8, 9]);
  await failNext('AddressBook/Info', { body: { state: true, data: '' } });
  expect(await ask({ url })).toBeUndefined();
  await clearServerLog();
  await ask({ url, by: 'post', body: { ...record, name: '乙' } }).catch(() => {});
  const [{ body }] = await serverLog('AddressBook/Info');
  expect(body).toEqual({ name: '乙', phone: null, posts: [{ code: 1, unit: null }], byMonth: data.byMonth });
});
