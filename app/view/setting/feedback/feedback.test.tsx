import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { sees } from '@tests/user';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { problemScenes } from '../problem/scenes';
import { feedbackScenes } from './scenes';

const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
const problem = page.getByLabelText('问题详情', { exact: true }).last();
const scene = () => globals.myActions.currentScene;
const sent = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const deletes = page.getByLabelText('删除图片');

async function addPictures(...names: string[]) {
  const before = deletes.elements().length;
  phoneControls.album.answer(names);
  await press('添加图片');
  await expect.poll(() => deletes.elements().length).toBe(before + names.length);
}

beforeEach(async () => {
  const tabs = { key: 'EIPScene', component: async () => () => null };
  await showScenes([{ ...tabs, key: 'start' }, tabs, ...problemScenes, ...feedbackScenes]);
  await clearServerLog();
});

test('who cannot sign in names an account; after that it is among the records, and can be continued', async () => {
  globals.userInfo = undefined;
  globals.myActions.jump('commonProblem', { ShowButton: true });
  await press('意见反馈');
  await press('确定');
  await sees('请输入域账号');
  await page.getByLabelText('域账号').fill('zhouyu');
  await press('确定');
  await sees('请描述问题详情');
  await problem.fill('收不到验证码');
  await addPictures('IMG_20240516_092841.jpg', 'IMG_20240318_101522.jpg');
  await failNext('FileUploadService/api/upload', { status: 500, body: {} });
  await press('确定');
  await sees('图片上传失败,请重试');
  await failNext('Feedback/Add', { body: { state: false, message: '' } });
  await press('确定');
  await sees('提交反馈异常请重试');
  await press('确定');
  await sees('提交成功！我们会尽快处理');
  await expect.poll(scene).toBe('commonProblem');

  // Each picture once, in the order of the form.
  const uploads = (await serverLog('FileUploadService/api/upload')).filter(({ status }) => status === 200);
  expect(uploads).toHaveLength(4);
  const [, accepted] = await sent('Feedback/Add');
  expect(accepted).toEqual({
    Account: 'zhouyu',
    System: host.AppDeviceInfo.SystemName,
    Network: 'WIFI',
    Version: expect.stringContaining(host.AppDeviceInfo.DeviceName),
    AppVersion: host.AppDeviceInfo.AppVersion,
    Content: '收不到验证码',
    ImageList: [expect.stringContaining('?parment='), expect.stringContaining('?parment=')],
  });
  expect(new Set(accepted.ImageList).size).toBe(2);

  await signIn();
  globals.myActions.jump('feedBackIndex', { FeedBackType: 'logined' });
  await page.getByText('收不到验证码').click();
  await sees('待回复');
  await press('继续反馈');
  await problem.fill('  换了手机也一样');
  await failNext('Feedback/SendReply', { kind: 'lost' });
  await press('提交');
  await sees('添加信息出现问题，请重试');
  await press('提交');
  await expect.poll(scene).toBe('feedBackDetail');
  await sees('换了手机也一样');
  // The server had it although its answer was lost.
  expect(await sent('Feedback/SendReply')).toEqual([
    { FeedBackCode: expect.any(String), replyWay: 1, Content: '  换了手机也一样', ImageList: [] },
  ]);
});

test('a signed-in user sends from an empty form again, and the state of each record is shown', async () => {
  const answered = { code: 'a', content: '旧问题', dateTime: '2026-01-02 10:00', replyWay: 0, isReply: true };
  const pageData = [{ ...answered, replyContent: '已修复', replyDateTime: '2026-01-03 09:00' }];
  await failNext('Feedback/GetList', { body: { state: true, data: { pageData } } });
  globals.myActions.jump('feedBackIndex', {
    FeedBackType: 'logined',
    img: 'file:///storage/emulated/0/DCIM/Camera/IMG_20240516_092841.jpg',
  });
  await sees('已修复');
  await expect.element(page.getByLabelText('有新回复')).toBeVisible();
  expect(deletes.elements()).toHaveLength(1);
  await problem.fill('日历打不开');
  await failNext('Feedback/Add', { kind: 'lost' });
  await press('确定');
  await sees('提交反馈异常请重试');
  await press('确定');
  await sees('日历打不开');
  await expect.element(problem).toHaveValue('');
  expect(deletes.elements()).toHaveLength(0);
  expect(await sent('Feedback/Add')).toMatchObject([{ Account: 'zhouyu', ImageList: [expect.any(String)] }]);
});

test('a problem that never arrived is not taken for an older one with the same words', async () => {
  const old = { code: 'a', content: '打卡失败', dateTime: '2026-01-02 10:00', replyWay: 1 };
  await failNext('Feedback/GetList', { status: 500, body: {} });
  globals.myActions.jump('feedBackIndex', { FeedBackType: 'logined' });
  await sees('系统错误');
  await problem.fill('打卡失败');
  await failNext('Feedback/Add', { kind: 'cut' });
  await press('确定');
  await sees('提交反馈异常请重试');
  await failNext('Feedback/GetList', { body: { state: true, data: { pageData: [old] } } });
  await press('确定');
  await expect.element(problem).toHaveValue('');
  expect(await sent('Feedback/Add')).toHaveLength(2);
});

test('records that do not come make room for the error, and come at the next event', async () => {
  await failNext('Feedback/GetList', { status: 500, body: {} });
  globals.myActions.jump('feedBackIndex', { FeedBackType: 'logined', typeData: 'PUSH' });
  await sees('系统错误');
  eventBus.emit('refreshForFeedBack');
  await expect.element(page.getByText('会议室日历左右滑动时').first()).toBeVisible();
  // From a notification there is nothing to go back to.
  phoneControls.pressBack();
  await expect.poll(scene).toBe('EIPScene');
});

test.each([
  ['a refusal', { body: { state: false, message: '无权查看' } }, false],
  ['no entries', { body: { state: true, data: [] } }, true],
  ['nothing', { body: { state: true, data: null } }, true],
  ['no answer', { kind: 'cut' as const }, true],
])('a thread with %s keeps its state', async (_, fault, isTold) => {
  await failNext('Feedback/GetFeedBackReplyList', fault);
  globals.myActions.jump('feedBackDetail', { code: 'a', status: 0 });
  if (isTold) await sees('请求详情出现问题');
  else await sees('刷新');
  expect(page.getByText('请求详情出现问题').elements()).toHaveLength(isTold ? 1 : 0);
  await sees('已回复');
});

test('a thread says who has written what, the newest first', async () => {
  const data = [
    { replyWay: 0, replyContent: '请升级到新版', replyDateTime: '2026-01-03 09:00' },
    { replyWay: 1, replyContent: '打卡失败', replyDateTime: '2026-01-02 10:00' },
  ];
  await failNext('Feedback/GetFeedBackReplyList', { body: { state: true, data } });
  globals.myActions.jump('feedBackDetail', { code: 'a', status: 1 });
  await sees('打卡失败');
  expect(document.body.textContent).toContain('客服请升级到新版2026-01-03 09:00我打卡失败2026-01-02 10:00');
  await sees('已回复');
});

test('a record unfolds its question and how far it is', async () => {
  const record = { code: 'a', content: '打卡失败', dateTime: '2026-01-02 10:00', replyWay: 1 };
  const answer = { isReply: true, replyContent: '请升级到新版', replyDateTime: '2026-01-03 09:00' };
  const pageData = [record, { ...record, ...answer, code: 'b' }];
  await failNext('Feedback/GetList', { body: { state: true, data: { pageData } } });
  globals.myActions.jump('feedListPage');
  await page.getByText('排队中').click();
  await sees('当前反馈正处于排队状态，请等待客服回复');
  await expect.element(page.getByText('正在排队，请等待客服受理')).not.toBeVisible();
  await press('当前状态: 排队中');
  await sees('正在排队，请等待客服受理');
  phoneControls.pressBack();
  await page.getByText('已完成').click();
  await sees('当前状态: 已完成');
  await sees(/^回复于\s+2026-01-03$/);
  await sees(/请升级到新版/);
});
