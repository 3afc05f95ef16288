import type { Locator, Page } from 'playwright-core';

interface Point {
  x: number;
  y: number;
}

/** Moves a finger over the screen from place to place, after it has been held on the first one. */
export async function swipe(page: Page, [first, ...rest]: Point[], hold = 0) {
  const tools = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
    tools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [first]);
  if (hold) await page.waitForTimeout(hold);
  for (const point of rest) await touch('touchMove', [point]);
  await touch('touchEnd', []);
  await tools.detach();
}

/** Picks up the row of a button by a long press beside it, and drops it at the row of another one. */
export async function dragRow(page: Page, button: Locator, target: Locator) {
  const [from, to] = (await Promise.all([button.boundingBox(), target.boundingBox()])).map((box) => ({
    x: box!.x + 100,
    y: box!.y + box!.height / 2,
  }));
  await swipe(page, [from, { x: from.x, y: (from.y + to.y) / 2 }, to], 600);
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

/** Another app lies over this one, or no longer. */
export const putAway = (page: Page, hidden: boolean) =>
  page.evaluate(
    (state) => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    hidden ? 'hidden' : 'visible',
  );
