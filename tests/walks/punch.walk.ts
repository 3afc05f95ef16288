import { expect, test } from 'vitest';
import { putAway } from './hand';
import { openApp, signIn } from './openApp';

/** How far the server's clock must be ahead to stand at this hour of the day. */
function offsetTo(hour: number) {
  const then = new Date();
  return then.setHours(hour, 30) - Date.now();
}

test('clocking in by one tap, and by itself at the end of the day', async () => {
  const { page, context, errors, server } = await openApp({ tokenLife: 200_000, clockOffset: offsetTo(8) });
  const punches = async () =>
    (await server.serverLog('Sign/Punch')).map(({ body }) => [body.IsQuickPunch, body.IsUnusual]);
  await context.grantPermissions(['geolocation']);
  // At the head office.
  await context.setGeolocation({ latitude: 39.9087, longitude: 116.4605 });
  await signIn(page);
  await page
    .getByText(/费用报销单/)
    .last()
    .waitFor();
  expect(await punches()).toEqual([]);

  await page.getByRole('button', { name: '全部应用', exact: true }).last().tap();
  await page.getByRole('heading', { name: '全部应用' }).waitFor();
  await page.locator('[data-scene]').last().getByText('考勤打卡', { exact: true }).last().tap();
  await page.getByText(/^北京市朝阳区/).waitFor();
  await page.getByRole('button', { name: '打卡', exact: true }).last().tap();
  await page.getByText('打卡成功').waitFor();
  await page.getByText('考勤统计').waitFor();

  await server.setServer({ clockOffset: offsetTo(18) });
  await putAway(page, true);
  await putAway(page, false);
  const banner = page.getByRole('alert').filter({ hasText: '下班极速打卡成功' });
  await banner.getByText('18:30').waitFor();
  await banner.waitFor({ state: 'hidden' });
  expect(await punches()).toEqual([
    [false, false],
    [true, false],
  ]);
  expect(errors).toEqual([]);
  await context.close();
});
