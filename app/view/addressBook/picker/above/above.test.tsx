import { BasePage } from '@app/components/base';
import { globals } from '@app/services/globals';
import { beginSelection, LIMIT, type PersonEntry, type SelectChoose } from '@app/services/personSelection';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page, type UserEventClickOptions } from 'vitest/browser';
import { pickerScenes } from '../scenes';
import { aboveScenes } from './scenes';

/** A form that takes the choice on both roads, as every opener of the picker does. */
class Opener extends BasePage<'', { selectChoose?: SelectChoose }, { persons: PersonEntry[] }> {
  state = { persons: [] as PersonEntry[] };
  componentDidUpdate(before: { selectChoose?: SelectChoose }) {
    const { selectChoose } = this.props as { selectChoose?: SelectChoose };
    if (selectChoose !== before.selectChoose && selectChoose?.fromInputName === '选择共享人员')
      this.setState({ persons: selectChoose.choosenData ?? [] });
  }
  choose = (more: object = {}) =>
    this.router.jumpToPage('addressBookSelectPage', {
      title: '选择共享人员',
      isMore: true,
      fromPageScene: 'opener',
      parentBack: (persons: PersonEntry[] | null) => this.setState({ persons: persons ?? [] }),
      ...more,
    });
  render() {
    return (
      <Text onPress={() => this.choose()}>
        {`共享：${this.state.persons.map(({ displayName, name }) => displayName || name).join('、')}`}
      </Text>
    );
  }
}

const label = {
  code: 'L1',
  name: '项目组',
  count: 2,
  list: [
    { id: '10015', displayName: '林书瑶' },
    { id: '10017', displayName: '贺兰' },
  ],
};

beforeEach(async () => {
  await showScenes([{ key: 'opener', component: async () => Opener }, ...pickerScenes, ...aboveScenes]);
  await press(/共享/);
});

test('a member is taken out of a chosen organisation, and the rest go back without a conversion', async () => {
  await press('组织架构');
  for (const name of [/^岚峰集团\(/, /^集团总部\(/, /^信息技术中心\(/]) await press(name);
  await page.getByRole('checkbox', { name: '移动应用组(4)' }).click();
  await press('已选（4）');
  await sees('已选联系人');
  await press('移动应用组(4)');
  await expect.element(page.getByText('唐子昂').last()).toBeVisible();
  const remove = async (name: string) => {
    await finger.drag(page.getByText(name).last().element(), { dx: -90, rest: 100 });
    await page.getByRole('button', { name: `删除${name}` }).click();
  };
  await remove('唐子昂');
  const loads = async () => (await serverLog('AddressBook/LoadChild')).length;
  const before = await loads();
  await finger.drag(page.getByText('周宇').last().element(), { dy: 300 });
  await expect.poll(loads).toBe(before + 1);
  await expect.element(page.getByTestId('refreshing')).not.toBeInTheDocument();
  await remove('贺兰');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('已选（2）');
  await press('确定');
  await sees('共享：周宇、林书瑶');
  expect(await serverLog('AddressBook/ConvertToUser')).toEqual([]);

  // A label is only known to the server.
  await press(/共享/);
  await page.getByRole('checkbox', { name: /^项目例会/ }).click();
  await press('确定');
  await expect.poll(() => globals.myActions.currentScene).toBe('opener');
  const [{ body }] = await serverLog('AddressBook/ConvertToUser');
  expect(body).toMatchObject([{ Type: 'Label', name: '项目例会' }]);
  await expect.element(page.getByText('共享：周宇、林书瑶、贺兰')).not.toBeInTheDocument();
});

test('a colleague is found, also by a word of before, and joins the selection', async () => {
  await page.getByRole('button', { name: /搜索/ }).last().click();
  const searches = async () => (await serverLog('AddressBook/Query')).map(({ query }) => query.searchContent);
  await press('搜索');
  await expect.poll(searches).toEqual(['']);
  await page.getByPlaceholder('请输入你要查找的姓名或电话号码').fill('梁思');
  await press('搜索');
  await press('梁思敏');
  await sees('已选（1）');
  await page.getByRole('button', { name: /搜索/ }).last().click();
  await press('梁思');
  await expect.element(page.getByRole('checkbox', { checked: true }).last()).toBeVisible();
  expect(await searches()).toEqual(['', '梁思', '梁思']);
});

test('of a label that is chosen whole, one member less leaves the others; all of them are the label again', async () => {
  const open = (selected: boolean) =>
    globals.myActions.jump('selectLabelMembers', { data: label, list: label.list, selected, isMore: true });
  open(true);
  await sees('标签成员');
  await press('林书瑶');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('已选（1）');
  await press('已选（1）');
  await sees('贺兰');
  await expect.element(page.getByText('项目组')).not.toBeInTheDocument();
  await page.getByRole('button', { name: '返回' }).last().click();
  open(false);
  await sees('标签成员');
  await press('林书瑶');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('已选（2）');
});

test('at the limit, a member of a whole label can still be taken out, and put back', async () => {
  const others = Array.from({ length: LIMIT - 2 }, (_, at) => ({ id: `o${at}`, displayName: `同事${at}` }));
  beginSelection([...others, label]);
  globals.myActions.jump('selectLabelMembers', {
    data: label,
    list: label.list,
    selected: true,
    isMore: true,
  });
  const member = page.getByRole('checkbox', { name: /贺兰/ }).last();
  await sees('标签成员');
  await member.click();
  await expect.element(member).not.toBeChecked();
  await member.click();
  await expect.element(member).toBeChecked();
});

test('a long press takes an entry out of the chosen ones, but nobody who must stay', async () => {
  const preset = (code: string, name: string, deleteEnable: boolean) => ({
    code,
    name,
    objectType: 'Users',
    deleteEnable,
  });
  globals.myActions.jump('addressBookSelectPage', {
    isMore: true,
    choosenData: [preset('10015', '林书瑶', false), preset('10017', '贺兰', true)],
  });
  await press('已选（2）');
  const hold = (name: string) =>
    page
      .getByRole('button', { name })
      .last()
      .click({ delay: 900 } as UserEventClickOptions);
  await hold('林书瑶');
  await hold('贺兰');
  await sees('确定删除该成员');
  await press('确定');
  await sees('已选（1）');
  await expect.element(page.getByRole('button', { name: '林书瑶' }).last()).toBeVisible();
});

test('a single person who was searched for goes back to the form', async () => {
  globals.myActions.jump('addressBookSelectPage', { title: '选择共享人员', fromPageScene: 'opener' });
  await page.getByRole('button', { name: /搜索/ }).last().click();
  await page.getByPlaceholder('请输入你要查找的姓名或电话号码').fill('梁思');
  await press('搜索');
  await press('梁思敏');
  await sees('共享：梁思敏');
});
