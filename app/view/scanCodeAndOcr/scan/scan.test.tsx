import type { ScanRequest } from '@app/components/scanner/records';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { businessCardScenes } from '@app/view/businessCard/scenes';
import { paymentOrderScenes } from '@app/view/paymentOrder/scenes';
import { pressBack } from '@phone/backKey';
import { phoneControls } from '@phone/controls';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { open, startWebApps } from '@tests/webApps';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { scanCodeScenes, scanImportScenes } from '../plain/scenes';
import { scanScenes } from './scenes';

const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const scene = () => globals.myActions.currentScene;
const card = 'BEGIN:VCARD\nVERSION:3.0\nN:陈思远\nTEL;CELL:13910246680\nEND:VCARD';
const rubbish = 'BEGIN:VCARD\nN';
const invoice = '01,04,3300204130,08812345,128.00,20240516,7123,A1B2';

const form = { key: 'createrContact', component: async () => () => <Text>新建联系人</Text> };

beforeEach(async () => {
  phoneControls.reset();
  phoneControls.permissions.camera.answer('authorized');
  await startWebApps([
    ...scanScenes.map((entry) => ({ ...entry, key: 'scanner' })),
    ...scanCodeScenes,
    ...scanImportScenes,
    ...businessCardScenes,
    ...paymentOrderScenes,
    form,
  ]);
  await clearServerLog();
});

/** Holds a code before a scanner that opens, once the last one is gone. */
async function scan(text: string, request: ScanRequest = {}, key = 'scanner') {
  await expect.poll(() => document.querySelector('.phone-scanner')).toBeNull();
  phoneControls.showCode(text);
  open(key, request);
}

test('what a code means: a card, an invoice, a link, and a conference when it is nothing else', async () => {
  await scan(card);
  await sees('个人电话');
  await page.getByText('保存').click();
  await expect.element(page.getByLabelText('姓名')).toHaveValue('陈思远');
  await page.getByRole('button', { name: '返回' }).last().click();
  pressBack();

  await scan(invoice);
  await sees('增值税普通发票');
  await sees('2024年05月16日');
  pressBack();

  const link = 'HTTPS://EXAMPLE.COM/MAP?AT=30.2,120.1,17';
  await scan(link);
  await expect.poll(scene).toBe('webViewPage');
  expect(globals.myActions.currentParams).toMatchObject({
    url: link,
    shareMenuType: 1,
  });
  pressBack();
  await expect.poll(scene).toBe('_workPass');

  await scan('随便什么');
  await expect.poll(scene).toBe('_workPass');
  expect(await serverLog('AddConferenceSignIn')).toMatchObject([{ query: { ConferenceID: '随便什么' } }]);
});

test('a form that asks gets the card back, and an empty one for a card that nobody can read', async () => {
  const callback = vi.fn();
  await scan(card, { scenes: 'customer', callback });
  await expect.poll(() => callback.mock.calls).toMatchObject([[{ name: '陈思远', phone: '13910246680' }]]);
  expect(scene()).toBe('_workPass');
  await scan(rubbish, { scenes: 'createrContact', sourceType: true, callback });
  await sees('扫码失败请重试');
  expect(callback.mock.lastCall).toMatchObject([{ name: '', type: true, completeType: true }]);

  await scan(card, { scenes: 'createrContact' });
  await expect.poll(scene).toBe('createrContact');
  expect(globals.myActions.currentParams.user).toMatchObject({ name: '陈思远' });
  pressBack();
  await scan(invoice, { scenes: 'customer', callback });
  await sees('此二维码无效');
  expect(scene()).toBe('scanner');
  expect(callback).toHaveBeenCalledTimes(2);
});

test('a payment order is sent at once; a refusal and a failure are told', async () => {
  await scan('FK-2051', { scenes: 'paymentOrder', data: 2 });
  await sees('发送成功');
  pressBack();
  await scan('FK-2051', { scenes: 'paymentOrder', data: 2 });
  await sees(/该支付单已由/);
  pressBack();
  await scan('FK-9', { scenes: 'paymentOrder', data: 1 });
  await sees('未找到该支付单');
  pressBack();
  await failNext('Payment/FinanceImprove/GetParmByFormnumberNew', { status: 500 });
  await scan('FK-2052', { scenes: 'paymentOrder', data: 1 });
  await sees('请求失败');
  pressBack();
  await scan('FK-2052', { scenes: 'paymentOrder', data: 1 });
  await expect.poll(scene).toBe('paymentOrderDetails');
});

test('the invoice page gets the text of a code', async () => {
  const heard = vi.fn();
  const subscription = eventBus.addListener('RefreshInvoiceH5Data', heard);
  await scan(invoice, { scenes: 'invoiceH5', action: 2 });
  await expect.poll(() => heard.mock.calls).toEqual([[{ action: 2, codeString: invoice }]]);
  expect(scene()).toBe('_workPass');
  subscription.remove();
});

test.each([
  ['a failure', { status: 500 }, '网络发生故障'],
  ['an error page', { kind: 'page' as const }, '网络发生故障'],
  ['an answer that says neither yes nor no', { body: { data: 'HY-7' } }, '签到失败'],
  ['an empty answer', { kind: 'empty' as const }, '签到成功'],
])(
  'a conference is signed in to from its page, which then shows how it ended: %s',
  async (_, fault, title) => {
    const heard = vi.fn();
    const subscription = eventBus.addListener('meetSignModalShow', heard);
    await failNext('Conference/AddConferenceSignIn', fault);
    await scan('HY-7', { scenes: 'meetSign', title: '签到' }, 'scanCode');
    await expect.poll(() => heard.mock.calls).toEqual([[{ title, data_id: 'HY-7' }]]);
    await expect.poll(scene).toBe('_workPass');
    subscription.remove();
  },
);

test('the address book signs in to a course, and takes a card into a new contact', async () => {
  const lesson = 'https://example.com/TaskCenter/SignInListSol?resourceID=12';
  await scan(lesson, {}, 'scanImport');
  await sees('签到失败');
  expect(await serverLog('SignInListSol')).toEqual([]);
  phoneControls.showCode(`${lesson}&solutionCode=KC8#top`);
  await sees(/签到成功/);
  await expect.poll(scene).toBe('_workPass');
  expect(await serverLog('SignInListSol')).toMatchObject([
    { query: { resourceID: '12', solutionCode: 'KC8' } },
  ]);
  await scan(card, {}, 'scanImport');
  await expect.poll(scene).toBe('createrContact');
});

test('without the camera the page says what to do', async () => {
  globals.shouldScan = false;
  phoneControls.permissions.camera.answer('denied');
  open('scanner');
  await sees(/请为岚峰移动办公开启相机权限/);
  await expect.element(page.getByText('相册')).toBeVisible();
});
