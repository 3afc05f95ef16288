/*
 * Renders the form demo in a browser and works its fields as a user would: first a switch that
 * must refuse to move, then two pickers whose choice counts once it is confirmed.
 */
import { FormDemo } from '@tests/kit/FormDemo';
import { show } from '@tests/kit/show';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

/**
 * Exact, since a locator that matches several elements cannot be clicked.
 */
const press = (text: string) => page.getByText(text, { exact: true }).click();

test('a switch follows its screen alone, and fields hand over what their pickers confirm', async () => {
  await show(<FormDemo />);
  const frozen = page.getByRole('switch').last();
  await frozen.click();
  await expect.element(page.getByText('不接受改变 1')).toBeVisible();
  await expect.element(frozen).toHaveAttribute('aria-checked', 'false');

  await press('默认查看权限');
  await page.getByRole('radio', { name: '可编辑' }).click();
  await press('确定');
  await expect.element(page.getByText('只读')).not.toBeInTheDocument();
  const date = page.getByRole('textbox');
  // `force` clicks without waiting until the field can receive the pointer itself, which a field
  // inside a whole `TapArea` never can.
  await date.click({ force: true });
  // A focused field would bring the keyboard over the picker.
  expect(document.activeElement).not.toBe(date.element());
  await page.getByRole('radio', { name: '07日' }).click();
  await press('确定');
  await expect.element(date).toHaveValue('2026/3/7');
});
