import { appStyles } from '@app/services/theme';
import { ChartDemo } from '@tests/kit/ChartDemo';
import { show } from '@tests/kit/show';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

/** How many points of the canvas have the colour that a name of the theme stands for here. */
function pointsOf(name: string) {
  const canvas = document.querySelector('canvas')!;
  const context = canvas.getContext('2d')!;
  context.fillStyle = getComputedStyle(canvas).getPropertyValue(name.slice(4, -1)).trim();
  const wanted = Number.parseInt(String(context.fillStyle).slice(1), 16);
  const { data } = context.getImageData(0, 0, canvas.width, canvas.height);
  let points = 0;
  for (let at = 0; at < data.length; at += 4)
    if (((data[at] << 16) | (data[at + 1] << 8) | data[at + 2]) === wanted) points++;
  return points;
}

test('a chart has the colours of its place, tells its values on a tap, and keeps them when nothing changed', async () => {
  await show(<ChartDemo />);
  await expect
    .poll(() => document.querySelector('canvas') && pointsOf(appStyles.color.primary))
    .toBeGreaterThan(2000);

  const press = () =>
    page.elementLocator(document.querySelector('canvas')!).click({ position: { x: 190, y: 200 } });
  await press();
  const value = page.getByText('7.1%');
  await expect.element(value).toBeVisible();
  await show(<ChartDemo />);
  await expect.element(value).toBeVisible();

  await page.getByRole('button', { name: '%' }).click();
  await press();
  await expect.element(page.getByText('7.1亿元')).toBeVisible();
});
