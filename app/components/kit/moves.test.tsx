import { finger, mouse } from '@tests/kit/hand';
import { MovesDemo, SortDemo } from '@tests/kit/MovesDemo';
import { show } from '@tests/kit/show';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { Slider } from './Slider';

const text = (words: string) => page.getByText(words, { exact: true });

test('a long press picks a row up and a drag sorts it in; a locked row and a short press stay', async () => {
  await show(<SortDemo />);
  const order = page.getByTestId('order');
  const first = () => page.getByText('1 工作台').element();
  await finger.drag(page.getByText('4 更多').element(), { hold: 500, dy: 100, rest: 100 });
  await mouse.drag(first(), { dy: 150, rest: 100 });
  await expect.element(order).toHaveTextContent('');
  await finger.drag(first(), { hold: 500, dy: 48 * 4 + 10, rest: 100 });
  await expect.element(order).toHaveTextContent('消息 通讯录 更多 资讯 工作台 邮箱 备忘录');
  await expect.element(page.getByText('5 工作台')).toBeVisible();

  await finger.drag(page.getByTestId('app-消息').element(), { hold: 500, dx: 84, dy: 78, rest: 100 });
  await expect
    .element(page.getByTestId('apps'))
    .toHaveTextContent('工作台 通讯录 更多 资讯 邮箱 备忘录 消息');
});

test('a swiped row uncovers its action and looks pressed no longer; a tap on the open row only closes it', async () => {
  await show(<MovesDemo />);
  const said = page.getByTestId('said');
  const row = text('周会纪要').element();
  const opacity = () => getComputedStyle(row.closest('[tabindex]')!).opacity;
  await finger.drag(row, { hold: 200, dx: -90 }, () => expect.poll(opacity).toBe('1'));
  await text('周会纪要').click();
  await expect.element(said).toHaveTextContent('第1页');
  await text('周会纪要').click();
  await expect.element(said).toHaveTextContent('打开周会纪要');
  await finger.drag(text('周会纪要').element(), { dx: -90 });
  await finger.drag(text('出差行程').element(), { dx: -90 });
  await text('删除').last().click();
  await expect.element(said).toHaveTextContent('删除出差行程');
});

test('a slider stays where the finger left it, though its page keeps the value without drawing', async () => {
  const kept: number[] = [];
  const slider = (value: number) => (
    <Slider value={value} maximumValue={100} step={1} onSlidingComplete={(end) => kept.push(end)} />
  );
  await show(slider(0));
  const track = page.getByRole('slider');
  await finger.drag(track.element(), { dx: 60 });
  expect(kept).toEqual([expect.toSatisfy((end) => end > 50 && end < 100)]);
  await expect.element(track).toHaveAttribute('aria-valuenow', `${kept[0]}`);
  await show(slider(5));
  await expect.element(track).toHaveAttribute('aria-valuenow', '5');
});

test('a looping carousel leads on from the last page to the first, both ways', async () => {
  await show(<MovesDemo />);
  const said = page.getByTestId('said');
  await finger.drag(text('春季运动会报名').element(), { dx: 150 });
  await expect.element(said).toHaveTextContent('第3页');
  await expect.element(text('安全生产月')).toBeInViewport({ ratio: 0.95 });
  await finger.drag(text('安全生产月').element(), { dx: -150 });
  await expect.element(said).toHaveTextContent('第1页');
  await expect.element(text('春季运动会报名')).toBeInViewport({ ratio: 0.95 });
});

test('a drag ends although what the finger came down on is gone by then, and the next one counts', async () => {
  await show(<MovesDemo />);
  const title = text('春季运动会报名');
  await finger.drag(title.element(), { dx: -200 }, () => title.element().remove());
  await expect.element(text('新员工入职指引')).toBeInViewport({ ratio: 0.95 });
  await finger.drag(text('周会纪要').element(), { dx: -90 });
  await text('删除').first().click();
  await expect.element(page.getByTestId('said')).toHaveTextContent('删除周会纪要');
});

test('a carousel turns by itself', async () => {
  await show(<MovesDemo autoplay={300} />);
  for (const at of [2, 3, 1]) await expect.element(page.getByTestId('said')).toHaveTextContent(`第${at}页`);
});
