import { show } from '@tests/kit/show';
import { View } from 'react-native';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { linesCut } from './linesCut';
import { MemberGroupField } from './MemberGroupField';

const press = (text: string) => page.getByText(text, { exact: true }).click();

test.each([
  [[0, 0, 30, 60], 2, 3],
  [[0, 0, 30], 2, 3],
  [[], 2, 0],
])('of names at %o so many stand on %d lines: %d', (tops, lines, count) =>
  expect(linesCut(tops, lines)).toBe(count),
);

test('who is taken out after a question leaves the list of the owner', async () => {
  const group = [{ displayName: '张三' }, { displayName: '', name: '李四' }, { userName: '王五' }];
  const deleteCallback = vi.fn();
  const onclick = vi.fn();
  await show(<MemberGroupField title="参加人" canIDelete {...{ group, deleteCallback, onclick }} />);
  await press('李四');
  await press('取消');
  expect(group).toHaveLength(3);
  await press('李四');
  await expect.element(page.getByText('是否删除人员 李四 ？')).toBeVisible();
  await press('确定');
  await expect.element(page.getByText('李四', { exact: true })).not.toBeInTheDocument();
  expect(group.map(({ displayName, userName }) => displayName || userName)).toEqual(['张三', '王五']);
  expect(deleteCallback.mock.calls).toEqual([[1, { displayName: '', name: '李四' }]]);
  expect(onclick).not.toHaveBeenCalled();
  await press('参加人');
  expect(onclick).toHaveBeenCalledTimes(1);
});

test('names beyond the second line are behind a button, until others have left', async () => {
  const group = ['欧阳一一', '欧阳二二', '欧阳三三', '欧阳四四', '欧阳五五'].map((name) => ({ name }));
  const more = vi.fn();
  await show(
    <View style={{ width: 220 }}>
      <MemberGroupField title="范围" numberOfLines={2} canIDelete {...{ group, more }} />
    </View>,
  );
  await expect.element(page.getByText('欧阳四四')).toBeVisible();
  await expect.element(page.getByText('欧阳五五')).not.toBeInTheDocument();
  await press('更多');
  expect(more).toHaveBeenCalledTimes(1);
  await press('欧阳一一');
  await press('确定');
  await expect.element(page.getByText('欧阳五五')).toBeVisible();
  await expect.element(page.getByText('更多')).not.toBeInTheDocument();
});
