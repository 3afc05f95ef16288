import { saveLoginInfo } from '@app/services/session/records';
import { phoneControls } from '@phone/controls';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { startWith } from '@tests/signedOut';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { PrivacyPopup } from './PrivacyPopup';
import { isStrongPassword } from './passwordRule';

const field = (name: string) => page.getByLabelText(name, { exact: true });
const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
const sees = (text: string | RegExp) => expect.element(page.getByText(text)).toBeVisible();

test.each([
  ['Lanfeng2024@', true],
  ['12345678901a.', true],
  ['Lanfeng202@', false],
  [`Lanfeng2024@${'x'.repeat(8)}`, true],
  [`Lanfeng2024@${'x'.repeat(9)}`, false],
  ['Lanfeng2024-', false],
  ['Lanfeng2024@-', false],
  ['Lanfeng2024%', false],
  ['Lanfeng2024@{', false],
  ['Lanfengabcd@', false],
  ['202420242024@', false],
  ['Lanfeng20241', false],
  ['Lanfeng 2024@', false],
  ['Lanfeng2024@\n', false],
  ['Lanfeng岚2024@', false],
  ['Lanfeng2024@！', false],
])('password %j: %s', (text, expected) => {
  expect(isStrongPassword(text)).toBe(expected);
});

test('a forgotten password is set anew with the code of the SMS', async () => {
  await clearServerLog();
  const { mp } = await signIn('bailu', 'lanfeng000');
  await saveLoginInfo({ userName: 'bailu', password: 'lanfeng000', passwordIM: 'lanfeng000' });
  await startWith('changePassword', { ShowButton: true });
  await press('验证');
  await sees('请输入域账号');
  await field('账号').fill('bailu');
  await field('手机号后四位').fill('0000');
  await press('验证');
  await sees('请确认账号及手机号是否正确');
  await field('手机号后四位').fill(mp.slice(-4));
  await press('验证');

  await sees('bailu');
  await expect.element(page.getByRole('button', { name: '确认' })).toBeDisabled();
  await press('获取验证码');
  await sees(/^(60|59)s$/);
  await field('验证码').fill('000000');
  await field('新密码').fill('Lanfeng2024@');
  await field('确认密码').fill('Lanfeng2024');
  await press('确认');
  await sees('两次密码不一致');
  await field('确认密码').fill('Lanfeng2024@');
  await press('确认');
  await sees('验证码错误');
  await expect.element(field('新密码')).toHaveValue('Lanfeng2024@');
  await field('验证码').fill('123456');
  await failNext('ChangePwd/SaveNewPwd', { body: { state: 0, data: '{}' } });
  await press('确认');
  await expect.poll(() => serverLog('ChangePwd/SaveNewPwd')).toHaveLength(2);
  await expect.element(page.getByRole('progressbar')).not.toBeInTheDocument();
  await expect.element(page.getByText('修改成功')).not.toBeInTheDocument();
  await press('确认');
  await sees('修改成功');
  await expect.element(field('域账号')).toHaveValue('bailu');
  await expect.element(field('密码')).toHaveValue('');
  await expect(signIn('bailu', 'Lanfeng2024@')).resolves.toMatchObject({ logonName: 'bailu' });
  const [first] = await serverLog('ChangePwd/AccountValid');
  expect(first.query).toEqual({ userName: 'bailu', mpf: '0000' });
});

test('the way back leads to the page before, or to the sign-in when that opened it', async () => {
  await startWith('changePassword', { scenes: 'about' });
  await expect.element(field('手机号后四位')).toBeVisible();
  phoneControls.pressBack();
  await sees('开始');
  await startWith('login');
  await press('修改密码');
  await expect.element(field('手机号后四位')).toBeVisible();
  phoneControls.pressBack();
  await press('遇到问题');
  await sees('常见问题');
});

test('another code can be asked for after a minute', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await failNext('ChangePwd/SendMobileVcode', { body: { state: 1, data: '{}' } });
  await startWith('validPassword', { session: 's', jsonResult: {} });
  await press('获取验证码');
  await sees('60s');
  const pass = async (seconds: number) => {
    for (let passed = 0; passed < seconds; passed += 1) {
      vi.advanceTimersByTime(1000);
      await new Promise((drawn) => setTimeout(drawn, 10));
    }
  };
  await pass(60);
  await sees('0s');
  await pass(1);
  await expect.element(page.getByRole('button', { name: '获取验证码' })).toBeEnabled();
  await expect.element(page.getByRole('button', { name: '确认' })).toBeEnabled();
  vi.useRealTimers();
});

test('the privacy pop-up waits under the document that it opened, then hands on the answer', async () => {
  const answered = vi.fn();
  const popup = createRef<PrivacyPopup>();
  await startWith('holder', { ref: popup, callback: answered }, undefined, {
    holder: async () => PrivacyPopup,
  });
  await vi.waitFor(() => popup.current!.ModalShow());
  await page.getByText('《隐私权政策》').click();
  await sees('网页');
  await expect.element(page.getByText('温馨提示')).not.toBeVisible();
  phoneControls.pressBack();
  await sees('温馨提示');
  await press('同意并继续');
  await expect.element(page.getByText('温馨提示')).not.toBeInTheDocument();
  expect(answered.mock.calls).toEqual([[true]]);
});
