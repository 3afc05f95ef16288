import { finger, mouse } from '@tests/kit/hand';
import { show } from '@tests/kit/show';
import { TabbedListsDemo, TabsDemo } from '@tests/kit/TabsDemo';
import { Text, TextInput, View } from 'react-native';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { FlatList } from './FlatList';
import { ScrollableTabView } from './ScrollableTabView';

test('a swipe by finger or mouse and a tap turn the page; pages are built when first shown', async () => {
  await show(<TabsDemo />);
  const changes = page.getByTestId('changes');
  const shown = (label: string) => page.getByTestId(`page-${label}`);
  await mouse.drag(shown('待处理').element(), { dx: -40, rest: 100 });
  await expect.element(changes).toHaveTextContent('');
  await mouse.drag(shown('待处理').element(), { dx: -220 });
  await expect.element(changes).toHaveTextContent('0→1');
  await expect.element(shown('我发起的')).not.toBeInTheDocument();
  await finger.drag(shown('已处理').element(), { dx: 200 });
  await expect.element(changes).toHaveTextContent('0→1 1→0');
  await page.getByText('我发起的').click();
  await page.getByText('我发起的', { exact: true }).click();
  await expect.element(changes).toHaveTextContent('0→1 1→0 0→2 2→2');
  await expect.element(shown('我发起的')).toBeInViewport();
});

test('a screen that hears of a page shown for the first time finds its list there', async () => {
  const lists = new Map<number, FlatList | null>();
  const found: boolean[] = [];
  await show(
    <ScrollableTabView onChangeTab={({ i }) => found.push(!!lists.get(i))}>
      {['组织架构', '我的部门'].map((name, at) => (
        <View key={name} tabLabel={name}>
          <FlatList<string> ref={(list) => void lists.set(at, list)} data={[]} renderItem={() => null} />
        </View>
      ))}
    </ScrollableTabView>,
  );
  await page.getByText('我的部门').click();
  await page.getByText('组织架构').click();
  expect(found).toEqual([true, true]);
});

test('the key for the next field does not lead into a page that was not turned to', async () => {
  await show(
    <ScrollableTabView prerenderingSiblingsNumber={1}>
      {['基本信息', '联系方式'].map((name) => (
        <View key={name} tabLabel={name}>
          <TextInput placeholder={name} />
        </View>
      ))}
    </ScrollableTabView>,
  );
  const field = (name: string) => page.getByPlaceholder(name).element() as HTMLElement;
  field('基本信息').focus();
  await userEvent.keyboard('{Tab}');
  expect(document.activeElement).not.toBe(field('联系方式'));
  await page.getByText('联系方式').click();
  field('联系方式').focus();
  await expect.element(page.getByPlaceholder('联系方式')).toHaveFocus();
});

test.each([
  ['mouse', mouse],
  ['finger', finger],
])('over a list under tabs each movement of the %s does one thing', async (_, hand) => {
  await show(<TabbedListsDemo />);
  const said = page.getByTestId('said');
  const row = (name: string) => page.getByText(name, { exact: true }).element();
  await expect.element(page.getByText('待处理3')).toBeVisible();
  await hand.drag(row('待处理3'), { dy: 260 });
  await expect.element(said).toHaveTextContent(/^刷新$/);
  await hand.drag(row('待处理3'), { dx: -200, dy: 30 });
  await expect.element(said).toHaveTextContent(/^刷新 页1$/);
  await hand.drag(row('已处理9'), { dy: -200, dx: 30, rest: 100 });
  await expect.element(said).toHaveTextContent(/^刷新 页1 滚动$/);
  await hand.drag(row('已处理9'), { steps: 0 });
  await expect.element(said).toHaveTextContent(/^刷新 页1 滚动 已处理9$/);
});

test('tabs that come late open on their first page, and fewer tabs leave the last one current', async () => {
  const view = (...names: string[]) => (
    <ScrollableTabView initialPage={2}>
      {names.map((name) => (
        <Text key={name} {...{ tabLabel: name }}>{`${name}的内容`}</Text>
      ))}
    </ScrollableTabView>
  );
  const current = page.getByRole('tab', { selected: true });
  await show(view());
  await show(view('全部', '公告', '新闻'));
  await expect.element(page.getByText('新闻的内容')).toBeInViewport();
  await expect.element(current).toHaveTextContent('新闻');
  await show(view('全部'));
  await expect.element(page.getByText('全部的内容')).toBeInViewport();
  await expect.element(current).toHaveTextContent('全部');
});
