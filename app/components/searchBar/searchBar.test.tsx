import { SearchDemo } from '@tests/kit/SearchDemo';
import { show } from '@tests/kit/show';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';

const NAMES = '请输入你要查找的姓名或电话号码';

test.each<[what: string, bar: string, text: string, way: 'key' | 'button', told: string]>([
  ['the return key searches', NAMES, '岚峰', 'key', '内容 搜索'],
  ['the button searches', NAMES, ' 岚峰', 'button', '内容 搜索'],
  ['a blank text is refused', NAMES, '  ', 'key', ''],
  ['a blank text may be allowed', '可以为空', '  ', 'button', '内容 搜索'],
  ['a button of its own searches nothing', '单位名称', '岚峰', 'button', '按钮'],
  ['the return key searches beside it', '单位名称', '岚峰', 'key', '内容 搜索'],
])('%s', async (_, bar, text, way, told) => {
  await show(<SearchDemo />);
  const field = page.getByPlaceholder(bar);
  await field.fill(text);
  if (way === 'key') await userEvent.keyboard('{Enter}');
  else await page.getByTestId(bar).getByRole('button').last().click();
  const refusal = page.getByText('请输入搜索内容', { exact: true });
  if (told) await expect.element(page.getByTestId(bar)).toHaveTextContent(told);
  else await expect.element(refusal).toBeVisible();
  expect(page.getByTestId(bar).element().textContent?.includes('内容')).toBe(told.includes('内容'));
  expect(document.activeElement).not.toBe(field.element());
});

test('the field takes the focus, holds 500 characters and is emptied by its button', async () => {
  await show(<SearchDemo />);
  const field = page.getByPlaceholder(NAMES);
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard('岚'.repeat(3));
  await expect.element(field).toHaveAttribute('maxlength', '500');
  await page.getByLabelText('清除').click();
  await expect.element(field).toHaveValue('');
  await expect.element(field).toHaveFocus();
  await expect.element(page.getByLabelText('清除')).not.toBeInTheDocument();
});
