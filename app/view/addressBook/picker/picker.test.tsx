/*
 * Checks the picker's selection in two ways: the first five tests call the functions of the
 * selection and its marks directly, the other five open the page and tap through it. The selection
 * lives in a shared service, so the direct tests call beginSelection() before they choose
 * anything. The page tests hand their presets to the jump instead, and read the outcome from the
 * "已选" count, the ticks and what parentBack received.
 */
import { globals } from '@app/services/globals';
import { beginSelection, chooseAllNum, chooseList, type PersonEntry } from '@app/services/personSelection';
import { showScenes } from '@tests/scenes';
import { failNext, letGo, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { chooseAll, chooseNone, enterLevel, isAllMarked, toggle } from './marks';
import { pickerScenes } from './scenes';

/**
 * The ids follow from the parent, so persons('team', 2) gives team-0 and team-1, and a second call
 * names the same people again. The parentID is what ties them to group('team', …).
 */
const persons = (parentID: string, count: number): PersonEntry[] =>
  Array.from({ length: count }, (_, at) => ({
    id: `${parentID}-${at}`,
    objectType: 'Users',
    parentID,
    childOrgCount: 0,
  }));
/**
 * userCount is only what the organisation claims to hold; a test decides separately which members
 * it hands over.
 */
const group = (id: string, userCount: number, childOrgCount = 0): PersonEntry => ({
  id,
  objectType: 'Organizations',
  userCount,
  childOrgCount,
});
/**
 * The ids in the order the selection holds them, so a comparison with toEqual checks the order
 * too.
 */
const chosen = () => [...chooseList().keys()];

test('members who are all chosen become their organisation one level up, and come back when it is opened', () => {
  beginSelection();
  const team = group('team', 12);
  const members = persons('team', 12);
  chooseAll(members);
  enterLevel([team, group('other', 3)]);
  // All 12 of 12 are chosen, so the single key 'team' replaces them while the count stays at 12.
  expect([chosen(), chooseAllNum()]).toEqual([['team'], 12]);
  enterLevel(members, team);
  expect([chosen().length, isAllMarked(members, 'level')]).toEqual([12, true]);
  // Two of the twelve are taken back. On the way up 10 of 12 are left, so they must stay single
  // persons and not turn into 'team'.
  toggle(members[3]);
  toggle(members[5]);
  enterLevel([team]);
  expect(chooseAllNum()).toBe(10);
  expect(chosen()).not.toContain('team');
});

test('an organisation with an empty one below it, or whose members did not come, loses nobody when it is opened', () => {
  beginSelection();
  const members = [...persons('hall', 2), group('attic', 0)];
  chooseAll(members.slice(0, 2));
  // Two users and one organisation below: the two chosen persons already make up the whole count,
  // since the attic holds nobody.
  const hall = group('hall', 2, 1);
  enterLevel([hall]);
  expect(chosen()).toEqual(['hall']);
  // An empty level stands for members that did not come. With nobody to put in its place, the
  // organisation itself has to stay chosen.
  enterLevel([], hall);
  expect(chosen()).toEqual(['hall']);
  enterLevel(members, hall);
  expect(chosen()).toEqual(['hall-0', 'hall-1']);
});

test('whoever must stay chosen stays, alone and in a group', () => {
  // Only the first person is preset with deleteEnable false; the second can be taken back freely.
  const [fixed, free] = persons('team', 2);
  beginSelection([{ ...fixed, deleteEnable: false }]);
  chooseAll([fixed, free]);
  // Both of two are chosen, yet they do not become 'team' as in the first test: one of them must
  // stay, and has to remain visible as a person.
  enterLevel([group('team', 2)]);
  expect([chosen(), chooseAllNum()]).toEqual([[fixed.id, free.id], 2]);
  chooseNone([fixed, free]);
  expect(chosen()).toEqual([fixed.id]);
  // Choosing the group and taking it back must not carry the fixed person away with it. The count
  // in between is asked without using its result.
  toggle(group('team', 2));
  chooseAllNum();
  toggle(group('team', 2));
  expect(chosen()).toEqual([fixed.id]);
});

test('whom the opener refuses is left out when all are chosen', () => {
  const [reachable, silent] = persons('team', 2);
  beginSelection();
  // Nobody is left to choose here, so the reason comes back as text. In the next call one person
  // has an address: the other is skipped silently and the result is undefined.
  expect(chooseAll([silent], { isEmail: true })).toBe('该员工没有邮箱');
  expect(chooseAll([silent, { ...reachable, email: 'a@example.com' }], { isEmail: true })).toBeUndefined();
  expect(chosen()).toEqual([reachable.id]);
});

test('more than 150 are refused as a whole, persons in chosen groups counted once', () => {
  beginSelection();
  // 100 + 51 = 151 is one too many, and not even the first group, which would fit alone, is taken.
  expect(chooseAll([group('big', 100), group('wide', 51, 3)])).toBe('最多只能选150人');
  expect(chosen()).toEqual([]);
  chooseAll([group('big', 100)]);
  // The 60 persons of 'big' are already in its 100, so this adds only 50 and lands exactly on the
  // permitted 150. Counted twice, they would make 210.
  expect(chooseAll([...persons('big', 60), ...persons('small', 50)])).toBeUndefined();
  expect(chooseAllNum()).toBe(150);
});

/**
 * Shared by the page tests and cleared before each test, so that calls[0] belongs to the running
 * one.
 */
const parentBack = vi.fn();
beforeEach(async () => {
  parentBack.mockClear();
  // The opener's text "表单" tells the page tests that the picker has closed.
  await showScenes([{ key: 'opener', component: async () => () => <Text>表单</Text> }, ...pickerScenes]);
});

test('several persons go back converted; a refused conversion keeps the choice', async () => {
  const preset = { code: '10015', name: '林书瑶', objectType: 'Users', deleteEnable: false };
  globals.myActions.jump('addressBookSelectPage', {
    isMore: true,
    editIndex: 2,
    choosenData: [preset],
    parentBack,
  });
  await press('我的部门');
  // The preset person is already chosen, so this tap asks to take them back and is refused. The
  // count of 2 below is therefore this person and 唐子昂.
  await press('林书瑶');
  await sees('原抄送人不能取消选中');
  await press('唐子昂');
  await sees('已选（2）');
  // Only the next conversion is refused. The page stays open with its choice, so the second "确定"
  // can succeed without choosing anew.
  await failNext('AddressBook/ConvertToUser', { body: { state: false } });
  await press('确定');
  await sees('群组标签转人员失败，请稍后重试');
  await press('确定');
  await sees('表单');
  const [persons, editIndex] = parentBack.mock.calls[0];
  expect([persons.map(({ displayName }: PersonEntry) => displayName), editIndex]).toEqual([
    ['林书瑶', '唐子昂'],
    2,
  ]);
  // The preset's code goes out as Code, with the type 'User' and not the 'Users' of the selection.
  expect((await serverLog('AddressBook/ConvertToUser'))[1].body[0]).toMatchObject({
    Type: 'User',
    Code: '10015',
  });
});

test('a single person goes back at the tap; a traveller opens his own organisation', async () => {
  // Without isMore the tap itself is the choice, so "确定" is never pressed, and the rows are
  // buttons instead of checkboxes.
  globals.myActions.jump('addressBookSelectPage', {
    fromPageScene: 'businessTripEdit',
    choosenData: [{ code: '10014', name: '周宇' }],
    parentBack,
  });
  await press('组织架构');
  await sees('信息技术中心/');
  await page.getByRole('button', { name: /贺兰/ }).first().click();
  await sees('表单');
  expect(parentBack.mock.calls[0][0]).toMatchObject([{ displayName: '贺兰' }]);
});

test('whoever is chosen in the own department is not counted again with its organisation', async () => {
  globals.myActions.jump('addressBookSelectPage', { isMore: true });
  await press('我的部门');
  await press('唐子昂');
  await press('贺兰');
  await sees('已选（2）');
  await page.getByText('组织架构', { exact: true }).first().click();
  await page
    .getByText(/^岚峰集团\(/)
    .last()
    .click();
  await expect.element(page.getByText(/^集团总部\(/)).toBeVisible();
  // Whoever turns back meanwhile stays there.
  await failNext('AddressBook/LoadChild', { isHeld: true });
  await page
    .getByText(/^集团总部\(/)
    .last()
    .click();
  await page
    .getByText(/^组织架构/)
    .last()
    .click();
  // The held answer arrives only after the way back to the top. The loop then starts at 岚峰集团
  // again, which must still be on the screen.
  await letGo();
  for (const name of [/^岚峰集团\(/, /^集团总部\(/, /^信息技术中心\(/])
    await page.getByText(name).last().click();
  // Two of the four members were chosen before: the count becomes 4, not 2 + 4 = 6.
  await page.getByRole('checkbox', { name: '移动应用组(4)' }).click();
  await sees('已选（4）');
  await page.getByText('我的联系人', { exact: true }).click();
  await page
    .getByRole('checkbox', { name: /林书瑶/ })
    .first()
    .click();
  await sees('已选的“移动应用组”中已有该员工');
});

test('the own department, chosen in the tree, is ticked as its members, and all of them go at once', async () => {
  const traveller = { id: '10017', name: '贺兰' };
  globals.myActions.jump('addressBookSelectPage', { isMore: true, commonPedestrian: [traveller] });
  const all = page.getByRole('checkbox', { name: '全选' });
  await page.getByText('组织架构', { exact: true }).first().click();
  for (const name of [/^岚峰集团\(/, /^集团总部\(/, /^信息技术中心\(/])
    await page.getByText(name).last().click();
  await page.getByRole('checkbox', { name: '移动应用组(4)' }).click();
  await press('我的部门');
  await expect.element(page.getByRole('checkbox', { name: /唐子昂/ }).last()).toBeChecked();
  await expect.element(all).toBeChecked();
  // One member less breaks up the group: 4 - 1 = 3 persons stay, and "全选" loses its tick. The next
  // two taps on it fill up to 4 and then empty the selection.
  await page.getByRole('checkbox', { name: '贺兰', exact: true }).last().click();
  await sees('已选（3）');
  await expect.element(all).not.toBeChecked();
  await all.click();
  await sees('已选（4）');
  await all.click();
  await sees('已选（0）');
});

test('a frequent traveller joins the selection at one tap, and leaves it unless they must stay', async () => {
  globals.myActions.jump('addressBookSelectPage', {
    isMore: true,
    choosenData: [{ code: '10015', name: '林书瑶', deleteEnable: false }],
    commonPedestrian: [
      { id: '10015', name: '林书瑶' },
      { id: '10017', name: '贺兰' },
    ],
  });
  const chip = (name: string) => page.getByRole('checkbox', { name, exact: true });
  await sees('常用出行人');
  // The preset person counts as 1, so this tap makes 2. The tap on 林书瑶 changes nothing, and the
  // last one leads back to 1.
  await chip('贺兰').click();
  await sees('已选（2）');
  await chip('林书瑶').click();
  await expect.element(chip('林书瑶')).toBeChecked();
  await chip('贺兰').click();
  await sees('已选（1）');
});
