import { globals } from '@app/services/globals';
import type { PersonEntry, PersonPickerRequest } from '@app/services/personSelection';
import { showScenes } from '@tests/scenes';
import { failNext } from '@tests/server';
import { press, sees } from '@tests/user';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { inKeyOrder, withoutRow } from './choice';
import { oldPickerScenes } from './scenes';

const scene = () => globals.myActions.currentScene;
const person = (id: string): PersonEntry => ({ id, objectType: 'Users' });
const answer = vi.fn();

const opener = { key: 'opener', component: async () => () => <Text>发起</Text> };
const open = (request: PersonPickerRequest) =>
  globals.myActions.jump('addressSelect', { parentBack: answer, ...request });

beforeEach(async () => {
  answer.mockReset();
  await showScenes([opener, ...oldPickerScenes]);
});

test('the answer is ordered like the keys of a record', () => {
  expect(inKeyOrder(['x', '30', '4'].map(person)).map(({ id }) => id)).toEqual(['4', '30', 'x']);
  const organization: PersonEntry = { id: 'o', objectType: 'Organizations' };
  const level = ['a', 'b', 'c'].map(person);
  expect(withoutRow([organization], level[1], level, [{}, organization]).map(({ id }) => id)).toEqual([
    'a',
    'c',
  ]);
});

test('the first crumb leads to the top, and whoever came from a mail goes back to it', async () => {
  const mail = { key: 'email', component: async () => () => <Text>邮箱</Text> };
  await showScenes([mail, opener, ...oldPickerScenes]);
  globals.myActions.jump('opener');
  open({
    fromPageScene: 'businessTripEdit',
    choosenData: [{ id: '10014', name: '周宇', objectType: 'Users' }],
  });
  await sees('移动应用组/');
  await press('组织架构/');
  await sees('岚峰集团');
  globals.myActions.pop();
  open({ fromPageScene: 'email', isMore: true });
  await press('确定(0)');
  expect(scene()).toBe('opener');
});

test('several persons are chosen on a level and by a search', async () => {
  await failNext('AddressBook/LoadChild', { status: 500 });
  open({ isMore: true, canSelectedGroup: false });
  await press('刷新');
  await press('岚峰集团');
  await press('集团总部');
  await press('人力资源中心');
  await press('全选');
  await press('取消');
  await sees('确定(0)');
  await page.getByRole('checkbox').first().click();
  await sees('确定(1)');
  await page.getByPlaceholder('请输入你要查找的姓名或电话号码').fill('顾承远');
  await press('搜索');
  await page.getByRole('checkbox', { name: '顾承远' }).last().click();
  await press('确定');
  await press('确定(2)');
  expect(scene()).toBe('opener');
  expect(answer.mock.calls).toMatchObject([[[{ name: '顾承远' }, { name: '许文静' }], undefined]]);
});

test('one person goes back at once; whoever shares cannot choose themselves', async () => {
  open({
    selectShareUsers: true,
    editIndex: 3,
    choosenData: [{ id: 'u9', name: '李四', objectType: 'Users' }],
  });
  await sees('李四');
  await page.getByPlaceholder('请输入你要查找的姓名或电话号码').fill('周宇');
  await press('搜索');
  await page.getByRole('checkbox', { name: '周宇' }).last().click();
  await sees('共享人员不能选择当前登录人');
  globals.myActions.pop();
  await press('岚峰集团');
  await press('集团总部');
  await press('人力资源中心');
  await page.getByRole('checkbox').first().click();
  expect(answer).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ objectType: 'Users' })], 3);
  expect(scene()).toBe('opener');
});

test('one person who was searched for goes back with the button there', async () => {
  open({ editIndex: 1 });
  await page.getByPlaceholder('请输入你要查找的姓名或电话号码').fill('顾承远');
  await press('搜索');
  await page.getByRole('checkbox', { name: '顾承远' }).last().click();
  await press('确定');
  await expect.poll(scene).toBe('opener');
  expect(answer).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ name: '顾承远' })], 1);
});

test('a level under a chosen organisation is left as a whole', async () => {
  open({ isMore: true, canSelectedGroup: true });
  for (const name of ['岚峰集团', '集团总部']) await press(name);
  await page.getByRole('checkbox', { name: '人力资源中心' }).click();
  await page.getByRole('button', { name: '人力资源中心' }).click();
  await press('取消');
  await sees('全选');
  await press('确定');
  expect(answer).toHaveBeenCalledExactlyOnceWith([], undefined);
});

test('a chosen organisation that does not go back leaves its members to be chosen', async () => {
  open({ isMore: true, choosenData: [{ id: '102', objectType: 'Organizations', name: '人事' }] });
  for (const name of ['岚峰集团', '集团总部', '人力资源中心']) await press(name);
  await page.getByRole('checkbox').first().click();
  await press('确定(2)');
  expect(answer).toHaveBeenCalledExactlyOnceWith(
    [expect.objectContaining({ objectType: 'Users' })],
    undefined,
  );
});
