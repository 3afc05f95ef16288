/*
 * Browser tests for the tab bar and the notice, both driven through the rendered FormDemo.
 */
import { FormDemo } from '@tests/kit/FormDemo';
import { show } from '@tests/kit/show';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

const press = (text: string) => page.getByText(text, { exact: true }).click();

test('tabs show their counts and report every tap', async () => {
  await show(<FormDemo />);
  const tabs = page.getByRole('tab');
  expect(tabs.elements().map((tab) => tab.textContent)).toEqual(['待办', '传阅99', '已办99+', '挂起99+']);
  // Tapping the same tab twice checks that a tap on a tab already selected still counts.
  await tabs.nth(2).click();
  await tabs.nth(2).click();
  await expect.element(page.getByTestId('taps')).toHaveTextContent('22');
  await expect.element(tabs.nth(2)).toHaveAttribute('aria-selected', 'true');
});

test('the notice opens each time its flag is raised', async () => {
  await show(<FormDemo />);
  // Waiting until the button is gone keeps the second round from finding the first round's notice.
  for (let time = 0; time < 2; time += 1) {
    await press('签到');
    await expect.element(page.getByText('签到成功，请入座')).toBeVisible();
    await press('我知道了');
    await expect.element(page.getByText('我知道了')).not.toBeInTheDocument();
  }
});
