import type { Locator, Page } from 'playwright-core';

interface Point {
  x: number;
  y: number;
}

/** Moves a finger over the screen from place to place. */
export async function swipe(page: Page, [first, ...rest]: Point[]) {
  const tools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
    tools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [first]);
  for (const point of rest) await touch('touchMove', [point]);
  await touch('touchEnd', []);
  await tools.detach();
}

/** Draws an unlock pattern: the points are numbered by row from 0. */
export async function drawPattern(page: Page, pattern: string) {
  const pad: Locator = page.getByRole('img', { name: '手势密码', disabled: false }).last();
  const { x, y, width } = (await pad.boundingBox())!;
  const place = (point: number) => ({
    x: x + ((point % 3) + 0.5) * (width / 3),
    y: y + (Math.floor(point / 3) + 0.5) * (width / 3),
  });
  await swipe(
    page,
    [...pattern].map((point) => place(Number(point))),
  );
}
