import { CalendarDemo } from '@tests/kit/CalendarDemo';
import { finger } from '@tests/kit/hand';
import { show } from '@tests/kit/show';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { monthsOn } from './dates';

const now = new Date();
const titleOf = (months: number) => {
  const [year, month] = monthsOn(now.getFullYear(), now.getMonth() + 1, months);
  return `${year}年${month}月`;
};
const dateOf = (months: number, day: number) =>
  [...monthsOn(now.getFullYear(), now.getMonth() + 1, months), day].join('-');
const month = (months: number) => page.getByTestId(titleOf(months));
/** A press on a day that no festival or term can name. */
const press = (months: number, day: number) =>
  month(months)
    .getByText(new RegExp(`^${day}(?!\\d)`))
    .click();
const opened = (months: number) => expect.element(month(months)).toBeInTheDocument();

test('the pop-up hands over the day that is tapped and grows at both ends', async () => {
  await show(<CalendarDemo />);
  await page.getByText('选择一天').click();
  await opened(0);
  await finger.drag(month(0).element(), { dy: 200, from: { x: 100, y: 60 } });
  await opened(-1);
  await press(-1, 12);
  await expect.element(page.getByTestId('day')).toHaveTextContent(dateOf(-1, 12));
  await expect.element(month(-1)).not.toBeInTheDocument();

  // It opens on the chosen day's month again.
  await page.getByText('选择一天').click();
  await expect.poll(() => month(-1).element().getBoundingClientRect().top).toBeLessThan(400);
});

test('a range takes an end from its start on, and is handed over once', async () => {
  await show(<CalendarDemo />);
  await page.getByText('选择时间段').click();
  await opened(1);
  await finger.drag(month(0).element(), { dy: -330, rest: 100, from: { x: 100, y: 350 } });
  await press(1, 12);
  await press(1, 9);
  await expect.element(page.getByText('结束时间不能小于开始时间')).toBeVisible();
  await month(1).getByText('开始').click();
  await expect.element(page.getByTestId('range')).toHaveTextContent(`${dateOf(1, 12)} 至 ${dateOf(1, 12)}`);
});

test('days are reached by keyboard and say their month', async () => {
  await show(<CalendarDemo />);
  await page.getByText('选择一天').click();
  await opened(1);
  const day = (date: number) => month(1).getByRole('button', { name: new RegExp(`^${titleOf(1)}${date}日`) });
  const [first, weeks] = [day(1).element(), month(1).element()].map((each) => each.getBoundingClientRect());
  const weekday = new Date(now.getFullYear(), now.getMonth() + 1, 1).getDay();
  expect(Math.round(((first.left - weeks.left) / weeks.width) * 7)).toBe(weekday);
  // Of a month without a chosen day the first one is where the tabulator stops.
  expect(month(1).element().querySelectorAll('[tabindex="0"]')).toHaveLength(1);
  (day(1).element() as HTMLElement).focus();
  await userEvent.keyboard('{ArrowDown}{ArrowRight}{ArrowUp}{ArrowDown}');
  await expect.element(day(9)).toHaveFocus();
  await userEvent.keyboard(' ');
  await expect.element(page.getByTestId('day')).toHaveTextContent(dateOf(1, 9));
});
