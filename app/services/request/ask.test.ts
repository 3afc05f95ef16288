import { startSignedIn } from '@tests/scenes';
import { failNext } from '@tests/server';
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
    [{ kind: 'empty' }, null],
    [{ body: { state: 0, name: '甲' } }, { state: 0, name: '甲' }],
    [{ body: 'a+b/c' }, 'a+b/c'],
  ];
  for (const [fault, expected] of cases) {
    await failNext('AddressBook/Info', fault);
    expect(await answer()).toEqual(expected);
  }
});
