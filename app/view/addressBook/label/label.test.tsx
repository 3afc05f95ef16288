import { globals } from '@app/services/globals';
import type { PersonEntry } from '@app/services/personSelection';
import { services } from '@app/services/registry';
import { showScenes } from '@tests/scenes';
import { failNext, letGo, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { directoryScenes } from '../directory/scenes';
import { isChanged, withoutGroup } from './members';
import { labelScenes } from './scenes';

const person = (id: string): PersonEntry => ({ id, objectType: 'Users', displayName: id });
const team: PersonEntry = { id: 'team', objectType: 'Organizations', displayName: '移动应用组' };

test('a group that lost a member gives way to the others, each once', () => {
  const members = [team, person('a'), person('b')];
  expect(withoutGroup(members, 'team', [person('b'), person('c')]).map(({ id }) => id)).toEqual([
    'a',
    'b',
    'c',
  ]);
  expect(withoutGroup(members, 'gone', [person('c')])).toEqual(members);
  expect(isChanged(members, [team, person('b'), person('a')])).toBe(true);
});

const pressHidden = (text: string) =>
  (page.getByText(text, { exact: true }).last().element() as HTMLElement).click();

beforeEach(() =>
  showScenes([
    { ...labelScenes[1] },
    ...labelScenes.filter(({ key }) => key !== 'labelList'),
    ...directoryScenes.filter(({ key }) => key === 'addressBookDetail'),
  ]),
);

test('a label is made of an organisation and a person, refused under a name that is taken, changed and deleted', async () => {
  const chosen = [person('10011'), { ...team, id: '1041' }];
  vi.spyOn(services.utils, 'selectUsers').mockImplementation((_, callback) => callback(chosen as never));
  await sees('新建标签');
  await press('新建标签');
  await press('完成');
  await sees('请输入标签名称');
  await page.getByPlaceholder('请输入标签名称').fill('羽毛球搭子');
  await press('添加成员');
  await sees('移动应用组');
  await press('完成');
  await sees('标签名已存在');
  expect(await serverLog('ContactsLabel/Save')).toEqual([]);
  await press('确定');
  await page.getByPlaceholder('请输入标签名称').fill('移动端');
  await failNext('ContactsLabel/Save', { body: { state: false, message: '成员已离职' } });
  await press('完成');
  await sees('成员已离职');
  await failNext('ContactsLabel/Save', { isHeld: true });
  await press('完成');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('正在提交，请稍候');
  await letGo();
  await sees('移动端\u00a0\u00a0(5)');

  await press('移动端\u00a0\u00a0(5)');
  await sees('设置标签');
  await press('叶知秋');
  await expect.element(page.getByRole('button', { name: '头像' })).toBeVisible();
  await sees('yezhiqiu');
  // Whose labels are only shown: one of them is being changed.
  await expect.element(page.getByRole('button', { name: /^标签/ })).not.toBeInTheDocument();
  globals.myActions.pop();
  pressHidden('删除');
  await press('确定');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('放弃设置此标签');
  await press('取消');
  await press('完成');
  await sees('移动端\u00a0\u00a0(4)');
  await expect.element(page.getByText('设置标签')).not.toBeInTheDocument();
  pressHidden('删除');
  await failNext('ContactsLabel/DeleteByCode', { body: { state: false, message: '' } });
  await press('确定');
  await sees('删除失败，请稍后重试');
  pressHidden('删除');
  await failNext('ContactsLabel/DeleteByCode', { kind: 'lost' });
  await press('确定');
  await expect.element(page.getByText(/移动端/)).not.toBeInTheDocument();
  const saved = (await serverLog('ContactsLabel/Save')).map(({ body }) => [
    body.Code,
    body.Name,
    body.Persons.map(({ userCode }: PersonEntry) => userCode).join(' '),
  ]);
  const code = expect.stringMatching(/./);
  // Refused, made, and changed.
  expect(saved).toEqual([
    ['', '移动端', '10014 10015 10016 10017 10011'],
    ['', '移动端', '10014 10015 10016 10017 10011'],
    [code, '移动端', '10014 10015 10016 10017'],
  ]);
  const removed = (await serverLog('ContactsLabel/DeleteByCode')).map(({ query }) => query);
  expect(removed).toEqual(Array(2).fill({ code: saved[2][0] }));
});

test('of a group in a label, all stay away who were taken out', async () => {
  vi.spyOn(services.utils, 'selectUsers').mockImplementation((_, callback) =>
    callback([{ ...team, id: '1041' }] as never),
  );
  await press('新建标签');
  await page.getByPlaceholder('请输入标签名称').fill('值班');
  await press('添加成员');
  await press('移动应用组');
  for (const name of ['林书瑶', '贺兰']) {
    await sees(name);
    const row = [...document.querySelectorAll('[role=button]')].findLast((each) =>
      each.textContent?.includes(name),
    );
    (row!.parentElement!.parentElement!.querySelector('[role=button]') as HTMLElement).click();
    await press('确定');
    await expect.element(page.getByText(name, { exact: true })).not.toBeInTheDocument();
  }
  await page.getByRole('button', { name: '返回' }).last().click();
  // Saved, although nobody heard of it: its name is not taken by another one.
  await failNext('ContactsLabel/Save', { kind: 'lost' });
  await press('完成');
  await sees('提交失败，请稍后重试');
  await press('完成');
  await press('值班\u00a0\u00a0(2)');
  // Those who are left, and nobody else.
  for (const name of ['周宇', '唐子昂']) await sees(name);
  await press('删除标签');
  await press('确定');
  await sees('删除成功');
  await expect.element(page.getByText(/值班/)).not.toBeInTheDocument();
});

test("a colleague's labels are saved on leaving, and never before they were loaded", async () => {
  const callBack = vi.fn();
  await failNext('ContactsLabel/GetDetailsByCode', { status: 500 });
  globals.myActions.jump('labelDetail', { userCode: '10015', callBack });
  await sees('请求失败，请稍后重试');
  globals.myActions.pop();
  globals.myActions.jump('labelDetail', { userCode: '10015', callBack });
  await press('项目例会');
  // Whoever comes back at once finds what is still being saved.
  await failNext('ContactsLabel/SeetingUserLabelInfo', { isHeld: true });
  globals.myActions.pop();
  await expect.element(page.getByText('标签详情')).not.toBeInTheDocument();
  globals.myActions.jump('labelDetail', { userCode: '10015', callBack });
  await letGo();
  await expect.poll(() => callBack.mock.calls.length).toBe(1);
  await expect.element(page.getByRole('button', { name: '项目例会' }).last()).toBeDisabled();
  await press('编辑');
  await press('项目例会');
  globals.myActions.pop();
  await expect.poll(() => callBack.mock.calls.length).toBe(2);
  const saved = await serverLog('ContactsLabel/SeetingUserLabelInfo');
  expect(saved.map(({ body }) => [body.userCode, body.choice.map(({ name }: PersonEntry) => name)])).toEqual([
    ['10015', ['项目例会']],
    ['10015', []],
  ]);
});
