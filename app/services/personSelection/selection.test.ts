import { startSignedIn } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import {
  allSelectedData,
  beginSelection,
  chooseAllNum,
  chooseList,
  convertToUser,
  keyOf,
  type PersonEntry,
  type PersonPickerRequest,
  refusalOf,
} from '.';

const person = (id: string, more: PersonEntry = {}): PersonEntry => ({
  id,
  objectType: 'Users',
  email: `${id}@example.com`,
  ...more,
});
const group = (id: string, userCount: number): PersonEntry => ({
  id,
  displayName: id,
  objectType: 'Organizations',
  userCount,
});
const label = (code: string, count: number): PersonEntry => ({ code, name: code, count, list: [] });
const choose = (...entries: PersonEntry[]) => {
  for (const entry of entries) chooseList().set(keyOf(entry), entry);
};

test('the count takes whole groups, and nobody twice', () => {
  beginSelection([person('fixed', { deleteEnable: false }), { code: 'old', name: '旧' }]);
  choose(
    person('a', { parentID: 'dep' }),
    group('dep', 12),
    label('vip', 3),
    person('b', { parentID: 'other' }),
  );
  expect([chooseAllNum(), allSelectedData().map(keyOf)]).toEqual([18, ['dep', 'vip', 'fixed', 'old', 'b']]);
  expect(chooseList().has('a')).toBe(false);
});

test.each<[string, PersonEntry, PersonPickerRequest, PersonEntry[], string | undefined]>([
  ['a group of 151', group('big', 151), {}, [], '最多只能选150人'],
  ['a group of 150', group('big', 150), {}, [], undefined],
  ['one more than 150', person('a'), {}, [group('big', 150)], '最多只能选150人'],
  ['a chosen one beyond the limit', person('a'), {}, [group('big', 150), person('a')], undefined],
  ['no address', person('a', { email: '' }), { isEmail: true }, [], '该员工没有邮箱'],
  ['no address, but chosen', person('a', { email: '' }), { isEmail: true }, [person('a')], undefined],
  [
    'preset',
    person('a'),
    { choosenData: [person('a', { deleteEnable: false })] },
    [],
    '原抄送人不能取消选中',
  ],
  ['preset, removable', person('a'), { choosenData: [person('a')] }, [], undefined],
  [
    'one who comes with a chosen group',
    person('a', { parentID: 'dep' }),
    { isMore: true },
    [group('dep', 4)],
    '已选的“dep”中已有该员工',
  ],
])('%s', (_, entry, request, chosen, refusal) => {
  beginSelection();
  choose(...chosen);
  expect(refusalOf(entry, request)).toBe(refusal);
});

test('groups become persons; an answer without a list is a failure, not an empty choice', async () => {
  await startSignedIn([{ key: 'start', component: async () => () => null }]);
  const failure = '群组标签转人员失败，请稍后重试';
  await failNext('AddressBook/ConvertToUser', { body: { state: true, data: null } });
  await expect(convertToUser([person('a')])).rejects.toThrow(failure);
  await failNext('AddressBook/ConvertToUser', { body: { state: false, message: '维护中' } });
  await expect(convertToUser([group('dep', 2)])).rejects.toThrow(failure);
  const sent = (await serverLog('AddressBook/ConvertToUser')).map(({ body }) => body[0]);
  expect(sent).toMatchObject([
    { Type: 'User', Code: 'a', userCode: 'a' },
    { Type: 'Orgization', Code: 'dep' },
  ]);
  expect(await convertToUser([])).toEqual([]);
});
