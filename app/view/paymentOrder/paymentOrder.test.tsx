/*
 * Drives the payment order pages with a simulated phone, which supplies camera codes, permissions
 * and the back key and records the sounds. The scenes run together with the web apps, so the
 * order's form is a real page in a frame. The tests go from the offered scans through finding and
 * sending an order to the ways back, and check the server's log for what was asked.
 */
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { pressBack } from '@phone/backKey';
import { phoneControls } from '@phone/controls';
import { clearServerLog, serverLog } from '@tests/server';
import { open, startWebApps } from '@tests/webApps';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { paymentOrderScenes } from './scenes';

const web = () => page.frameLocator(page.getByTitle('网页'));
const scene = () => globals.myActions.currentScene;
const sees = (text: string) => expect.element(page.getByText(text)).toBeVisible();
const soundsPlayed = () =>
  phoneControls.systemCalls.filter(({ operation }) => operation === 'playSound').length;
const find = 'GetParmByFormnumberNew';
const send = 'Payment/Form/Send';

beforeEach(async () => {
  phoneControls.reset();
  // The permission is given after the reset, which would otherwise undo it.
  phoneControls.permissions.camera.answer('authorized');
  await startWebApps(paymentOrderScenes);
  await clearServerLog();
});

/**
 * The code is in front of the camera before the page opens, so it is read without a further step.
 */
function scan(code: string) {
  phoneControls.showCode(code);
  open('paymentOrderScan', { title: '扫描支付单' });
}

test.each([
  [
    { finance: true, infoMakeUp: false },
    ['财务审核扫码办理', '财务审核扫码同意并发送'],
    { title: '财务审核', data: 2 },
  ],
  [{ finance: false, infoMakeUp: true }, ['支付确认扫码办理'], { title: '支付确认', data: 3 }],
])('with the rights %o one may scan for %j', async (rights, offered, request) => {
  open('paymentOrder', rights);
  await sees(offered[0]);
  expect(
    page
      .getByRole('button', { name: /扫码/ })
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(offered);
  // Both finance scans carry the note about split payments, the confirming scan does not.
  expect(page.getByText(/^该功能暂不支持/).elements()).toHaveLength(rights.finance ? 2 : 0);
  // The last card is pressed: for finance that is the second of two, hence `data: 2`.
  await page.getByText(offered.at(-1)!).click();
  await expect
    .poll(() => globals.myActions.currentParams)
    .toMatchObject({ scenes: 'paymentOrder', ...request });
});

test('an order is found by its code and sent once; back during the sound leaves once', async () => {
  const refreshed = vi.fn();
  const subscription = eventBus.addListener('RefreshCode', refreshed);
  scan('FK-2051');
  await web().getByText('滨江中心三期幕墙工程进度款').hover();
  // The double click tries to send twice; the log must hold a single request in the end.
  await web().getByText('同意并发送').dblClick();
  await sees('发送成功');
  await expect.poll(soundsPlayed).toBe(1);
  expect(scene()).toBe('paymentOrderDetails');
  // The user leaves while the sound is playing. If its end then left once more, the scanner would
  // be popped as well, which the check after the wait would show.
  pressBack();
  expect(scene()).toBe('paymentOrderScan');
  // The sound would be over, and the scanner has had its rest.
  await new Promise((over) => setTimeout(over, 4000));
  expect(scene()).toBe('paymentOrderScan');
  expect(refreshed).toHaveBeenCalledTimes(1);
  subscription.remove();
  expect(await serverLog(send)).toHaveLength(1);

  // The same code is read a second time without reopening the page, which works only if the
  // scanner has restarted. The form now says that the order was sent.
  phoneControls.showCode('FK-2051');
  await web()
    .getByText(/已由.+发送/)
    .hover();
});

test('the sound over, the scanner is back', async () => {
  scan('FK-2052');
  await web().getByText('同意并发送').click();
  await expect.poll(scene).toBe('paymentOrderScan');
});

test.each([
  ['', '扫码失败', []],
  [
    'FK&2051=7 +',
    '请求失败',
    [{ query: { Formnumber: 'FK&2051=7 +' }, body: { Formnumber: 'FK&2051=7 +' } }],
  ],
])('the code %j leads back: %s', async (code, text, asked) => {
  // An empty code ends before any request, so the log stays empty. The other one holds `&`, `=`, a
  // space and `+`, and has to arrive unchanged in both query and body.
  scan(code);
  await sees(text);
  // The scene below the scanner is back, so the scanner page has closed itself.
  expect(scene()).toBe('_workPass');
  expect(await serverLog(find)).toMatchObject(asked);
});

test('without the camera the page says what it needs', async () => {
  globals.shouldScan = false;
  phoneControls.permissions.camera.answer('denied');
  open('paymentOrderScan', { title: '扫描支付单' });
  await sees('请为岚峰移动办公开启相机权限，否则将无法使用扫码等功能');
});
