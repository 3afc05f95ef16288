import { expect, test } from 'vitest';
import { openApp, signIn } from './openApp';

const answers = [
  { kind: 'page' },
  { kind: 'empty' },
  { kind: 'cut' },
  { body: { state: false, message: '系统维护中' } },
] as const;

test('whatever the servers answer, the user is told, keeps what was typed and can try again', async () => {
  const { page, context, errors, server } = await openApp();
  const password = page.getByLabel('密码', { exact: true });
  await page.getByLabel('域账号').fill('zhouyu');
  await password.fill('lanfeng123');
  const failure = page.getByText('请求数据失败');
  for (const kind of ['cut', 'page'] as const) {
    await server.failNext('*', { kind, times: 99 });
    await page.getByRole('button', { name: '登录' }).tap();
    await failure.waitFor();
    await failure.waitFor({ state: 'hidden' });
    await server.clearFaults();
  }
  expect(await password.inputValue()).toBe('lanfeng123');
  await signIn(page);

  await page.getByRole('tab', { name: '消息' }).tap();
  await page.getByText('我知道了').tap();
  const retry = page.getByRole('button', { name: '刷新', exact: true });
  const lists = [
    ['旧消息', '流程催办', 'Message/GetModuleType'],
    ['流程催办', '查看详情', 'Message/GetMsgByModuleType'],
  ];
  for (const [entry, row, path] of lists) {
    await server.failNext(path, { ...answers[0], times: 99 });
    await page.getByText(entry).tap();
    await retry.waitFor();
    for (const answer of answers.slice(1)) {
      await server.clearFaults();
      await server.clearServerLog();
      await server.failNext(path, { ...answer, times: 99 });
      await retry.tap();
      await expect.poll(() => server.serverLog(path)).toHaveLength(1);
      await retry.waitFor();
    }
    await server.clearFaults();
    await retry.tap();
    await page.getByText(row).first().waitFor();
  }

  await page.reload();
  await page.getByRole('tab', { name: '更多' }).tap();
  await server.failNext('TreasureBox/Search', { kind: 'empty' });
  await page.getByRole('button', { name: '办公百宝箱' }).tap();
  await retry.tap();
  await server.failNext('TreasureBox/page.html', { kind: 'empty' });
  await page.getByText('报表中心').tap();
  await page.getByText('再试一试').tap();
  await page.frameLocator('iframe').getByText('各业务的固定报表都在这里').waitFor();
  expect(errors).toEqual([]);
  await context.close();
});

test('with a full phone the user can sign in, and learns what was not kept', async () => {
  const { page, context, errors } = await openApp();
  await page.evaluate(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('no space', 'QuotaExceededError');
    };
  });
  await signIn(page);
  await page.getByRole('tab', { name: '更多' }).tap();
  await page.getByRole('button', { name: '编辑' }).tap();
  await page.getByRole('button', { name: '移除资讯' }).tap();
  await page.getByRole('button', { name: '完成', exact: true }).tap();
  await page.getByText('手机存储空间不足，数据没有保存').waitFor();
  await expect
    .poll(() => page.getByRole('tablist', { name: '底部菜单' }).textContent())
    .toBe('工作消息通讯录更多');
  expect(errors).toEqual([]);
  await context.close();
});
