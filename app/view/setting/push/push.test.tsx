/*
 * Checks how push times are read and written, then runs the settings page against a test server.
 * The browser tests compare the requests that the server logged with what the page shows, reopen
 * the page to see what was kept, and make single requests fail to see changes go back.
 */
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { halfHourOf, textOf } from './pushTimes';
import { pushScenes } from './scenes';

/**
 * exact keeps a name from matching a longer one that contains it.
 */
const toggle = (name: string) => page.getByRole('switch', { name, exact: true }).last();
const back = () => page.getByRole('button', { name: '返回' }).last().click();
const service = 'tavrin.platform.pushservice/settings';
/**
 * Pairs of id and switch as the query carries them, so both are strings: "2" is off, "1" is on.
 */
const switched = async () =>
  (await serverLog('SavePushModuleSetting')).map(({ query }) => [query.id, query.mSwitch]);

// Times are cut down to the half hour, not rounded to the nearest: 08:45 becomes 08:30, not 09:00.
test.each([
  ['08:45', '08:30'],
  ['08:15', '08:00'],
  ['', undefined],
  ['25:00', undefined],
])('the project report that comes at "%s" is shown at %s', (time, shown) => {
  expect(halfHourOf(time)).toBe(shown);
});

// 09:15 lies between two half hours, yet textOf must not change it.
test('a time is shown as it is, also one that cannot be chosen', () => {
  expect(textOf({ time: '09:15' })).toBe('每天\u00A0\u00A009时:15分');
  expect(textOf({ time: '18:00', day: 7 })).toBe('每周\u00A0\u00A0星期日 18时:00分');
});

test('what is switched and set is there when the page is opened again', async () => {
  await showScenes(pushScenes);
  await toggle('待办').click();
  await expect.poll(switched).toEqual([['302', '2']]);
  // Cleared so that the next check sees just the saves of the capital modules.
  await clearServerLog();
  await toggle('项目主线').click();
  // One press on the common switch sends a save for each of the four modules.
  await expect.poll(switched).toEqual([316, 317, 318, 319].map((id) => [`${id}`, '1']));

  // The sales report comes first.
  await page.getByText('每天\u00A0\u00A018时:00分').first().click();
  await press('30分');
  await press('确定');
  await sees('推送时间设置成功');
  // Reading the time uses the same path, so the log is narrowed to what was posted.
  const [{ body }] = (await serverLog('SetPushTime')).filter(({ method }) => method === 'POST');
  expect(body).toMatchObject({ pushTime: '18:30', username: 'zhouyu' });

  // The page below hears of what was switched here, by whichever way one leaves.
  await press('设置');
  // All four were switched on above. The common switch goes off just when the last of them is off.
  for (const name of ['立项会议表决', '项目放款', '资本签报', '过会情况']) await toggle(name).click();
  phoneControls.pressBack();
  await expect.element(toggle('项目主线')).not.toBeChecked();

  // Opened anew, the page has to take its values from the server.
  await showScenes(pushScenes);
  await expect.element(toggle('待办')).not.toBeChecked();
  await expect.element(toggle('系统消息')).toBeChecked();
  await sees('每天\u00A0\u00A018时:30分');
});

test('what the service refuses goes back, with its reason', async () => {
  await showScenes(pushScenes);
  await failNext(`${service}/SavePushModuleSetting`, {
    body: { isSuccess: false, message: '推送服务维护中' },
  });
  await toggle('系统消息').click();
  await sees('推送服务维护中');
  await expect.element(toggle('系统消息')).toBeChecked();
  await failNext('ProjectDayReport/StartPush', { body: { state: false, Message: '项目日报已停用' } });
  // Clicks the row that reads 08:30, so the second call also proves that the refused 08:00 went
  // back.
  const choose = async () => {
    await page.getByText('每天\u00A0\u00A008时:30分').click();
    await press('00分');
    await press('确定');
  };
  await choose();
  await sees('项目日报已停用');
  await choose();
  await sees('推送时间设置成功');
  await sees('每天\u00A0\u00A008时:00分');
  const queryOf = async (path: string) => (await serverLog(path)).at(-1)!.query;
  expect(await queryOf('ProjectDayReport/StartPush')).toMatchObject({ on: 'true', time: '08:00' });
  // An empty answer counts as a failure. It is given once, so the second round of the loop
  // succeeds.
  await failNext('Message/DeleteMessageType', { body: null });
  for (const answer of ['清除失败，请重试', '清除成功']) {
    await press('清空全部消息');
    await press('确定');
    await sees(answer);
  }
  expect(await queryOf('Message/DeleteMessageType')).toMatchObject({ type: '2' });
  await back();
});

test('a time that did not come is not made up, and can be asked for again', async () => {
  // This path also serves reading the time, so the row starts with a failure.
  await failNext('SaleV2Reports/DailyMoblie/api/SetPushTime', { status: 500 });
  await showScenes(pushScenes);
  await press('请求失败，请重试');
  await expect.element(page.getByText('请求失败，请重试')).not.toBeInTheDocument();
  // \s matches the no-break spaces between the day and the time.
  await sees(/^每天\s+18时/);
});

test('without the list nothing pretends to be off', async () => {
  await failNext(`${service}/GetAllModuleSettings`, {
    body: { isSuccess: false, message: '推送服务维护中' },
  });
  await showScenes(pushScenes);
  await sees('推送服务维护中');
  // A failed list must show no switch at all, since one that stands off would look like a setting.
  expect(page.getByRole('switch').elements()).toEqual([]);
  await press('刷新');
  await expect.element(toggle('允许消息推送')).toBeChecked();
  // Switching the master off takes the other switches off the page.
  await toggle('允许消息推送').click();
  await expect.element(toggle('待办')).not.toBeInTheDocument();
});
