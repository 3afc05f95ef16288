import { finger } from '@tests/kit/hand';
import { PickersDemo } from '@tests/kit/PickersDemo';
import { show } from '@tests/kit/show';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { DatePicker } from './DatePicker';
import { dateColumns, settleDate, stepLimits, turnDate } from './dateColumns';
import { PickerView } from './PickerView';

const limits = stepLimits({
  minDate: new Date(2024, 1, 1, 8, 50),
  maxDate: new Date(2026, 11, 31, 17, 10),
  minuteStep: 30,
});

test.each([
  ['a day that the month lacks', new Date(2025, 0, 31, 9, 47), 'month', 2, '2025-2-28 9:30'],
  ['the last year', new Date(2024, 5, 30, 20, 0), 'year', 2026, '2026-6-30 20:0'],
  ['beyond the last minute', new Date(2026, 11, 31, 9, 0), 'hour', 23, '2026-12-31 17:0'],
  ['before the first minute', new Date(2024, 1, 2, 8, 0), 'day', 1, '2024-2-1 9:0'],
] as const)('turning a date wheel: %s', (_, date, part, value, expected) => {
  const turned = turnDate(settleDate(date, limits), part, value, limits);
  const text = `${turned.getFullYear()}-${turned.getMonth() + 1}-${turned.getDate()} ${turned.getHours()}:${turned.getMinutes()}`;
  expect(text).toBe(expected);
  for (const column of dateColumns('datetime', turned, limits)) {
    expect(column.options.map((option) => option.value)).toContain(column.value);
  }
});

test('with twelve hours the half of the day is a wheel of its own', () => {
  const [half, hour] = dateColumns('time', new Date(2025, 5, 1, 14, 0), limits, true);
  expect(half.options).toEqual([
    { label: '上午', value: 2 },
    { label: '下午', value: 14 },
  ]);
  expect(hour.options.map(({ label }) => label).slice(0, 3)).toEqual(['12时', '1时', '2时']);
});

async function press(text: '确定' | '取消') {
  await page.getByText(text).click();
  await expect.element(page.getByText(text)).not.toBeInTheDocument();
}

test('wheels hand over what they show, with the branches of the chosen row', async () => {
  await show(<PickersDemo />);
  await page.getByText('选择项目').click();
  const area = page.getByTestId('area');
  await finger.drag(page.getByRole('radio', { name: '南京' }).element(), { dy: 36, rest: 120 });
  await press('确定');
  await expect.element(area).toHaveTextContent('east sh yjl');
  await page.getByText('选择项目').click();
  await page.getByRole('radio', { name: '华南区域公司' }).click();
  await press('取消');
  await expect.element(area).toHaveTextContent('east sh yjl');
  await page.getByText('选择项目').click();
  await page.getByRole('radio', { name: '华南区域公司' }).click();
  await press('确定');
  await expect.element(area).toHaveTextContent('south sz');
  await page.getByText('datetime').click();
  await press('确定');
  await expect.element(page.getByTestId('date')).toHaveTextContent('Jan 31 2026 09:30');
});

/** Other machines draw the digits of the app's own font as wide as these. */
const WIDE_FONT = 'DejaVu Sans, Verdana, sans-serif';

test('a wheel of 800 days has few of them in the page, each with room for its text', async () => {
  const days = Array.from({ length: 800 }, (_, at) => ({
    label: `第${1000 + at}天 2026年12月24日`,
    value: at,
  }));
  const hours = [{ label: '00时', value: 0 }];
  const onChange = vi.fn();
  const wheels = (at: number) =>
    show(
      <PickerView
        data={[days, hours, hours]}
        cascade={false}
        value={[at]}
        onChange={onChange}
        itemStyle={{ fontFamily: WIDE_FONT }}
      />,
    );
  const day = (at: number) => page.getByRole('radio', { name: days[at].label });
  await wheels(400);
  expect(page.getByRole('radio').elements().length).toBeLessThan(100);
  for (const row of [day(400), page.getByRole('radio', { name: '00时' }).first()]) {
    const text = row.element().firstElementChild!;
    expect(text.scrollWidth).toBeLessThanOrEqual(text.clientWidth);
  }

  const { top } = day(400).element().getBoundingClientRect();
  await finger.drag(day(400).element(), { dy: -100, steps: 2 });
  const [[thrown]] = onChange.mock.lastCall!;
  expect(thrown).toBeGreaterThan(405);
  await expect.poll(() => day(thrown).element().getBoundingClientRect().top).toBeCloseTo(top, 0);
  await wheels(10);
  await expect.poll(() => day(10).element().getBoundingClientRect().top).toBeCloseTo(top, 0);
});

test('an hour stays beside its day when another day offers other hours', async () => {
  const [first, last] = [new Date(2026, 0, 30, 9), new Date(2026, 0, 31, 14, 59)];
  await show(<DatePicker visible minDate={first} maxDate={last} value={new Date(2026, 0, 30, 10)} />);
  const place = (name: string) =>
    Math.round(page.getByRole('radio', { name }).element().getBoundingClientRect().top);
  await page.getByRole('radio', { name: '31日' }).click();
  await expect.poll(() => place('10时') - place('31日')).toBe(0);
});

test('a date is chosen by the keyboard alone', async () => {
  const onOk = vi.fn();
  await show(<DatePicker visible mode="date" value={new Date(2026, 0, 30)} onOk={onOk} />);
  const wheel = (name: string) => page.getByRole('radiogroup', { name, exact: true });
  await expect.element(wheel('日')).toBeVisible();
  (page.getByRole('button', { name: '确定' }).element() as HTMLElement).focus();
  await userEvent.keyboard('{Tab}{ArrowDown}{ArrowDown}{ArrowUp}{Tab}{Tab}{ArrowUp}');
  await expect.element(wheel('日').getByRole('radio', { checked: true })).toHaveFocus();
  await page.getByRole('button', { name: '确定' }).click();
  expect(onOk).toHaveBeenCalledWith(new Date(2027, 0, 29));
});
