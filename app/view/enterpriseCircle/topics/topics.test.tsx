import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { colleague } from '@tests/colleague';
import { finger } from '@tests/kit/hand';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { enterpriseCircleScenes } from '../scenes';

const text = (words: string | RegExp) => page.getByText(words, { exact: true });
const sees = (words: string | RegExp) => expect.element(text(words).last()).toBeVisible();
const press = (words: string) => text(words).last().click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const scene = () => globals.myActions.currentScene;
const sent = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const photo = '/storage/emulated/0/DCIM/Camera/IMG_20240402_143007.jpg';
const refreshCallback = vi.fn();
const open = (key: string, params = {}) => globals.myActions.jump(key, { refreshCallback, ...params });

beforeEach(async () => {
  refreshCallback.mockClear();
  await showScenes([{ key: 'start', component: async () => () => null }, ...enterpriseCircleScenes]);
  await signIn('guchengyuan', 'lanfeng-ceo');
  await clearServerLog();
});
afterEach(() => phoneControls.reset());

test('a topic needs a title, a description and a picture; changed without another picture it keeps its own', async () => {
  open('publishTopic');
  const title = page.getByPlaceholder('请输入话题标题');
  await press('立即创建');
  await sees('请输入话题标题');
  await title.fill('一二三四五六七八九十一二三四五六七八九十多');
  await sees('20/20');
  await title.fill('午后的\n茶');
  await page.getByPlaceholder('请输入话题描述').fill('三点半，十二楼');
  await press('立即创建');
  await sees('请选择图片');
  phoneControls.album.answer([photo]);
  await button('上传图片').click();
  await expect.poll(() => button('上传图片').element().innerHTML).toContain('blob:');
  await failNext('Circle/SaveTopic', { body: { state: false, message: '系统繁忙' } });
  await press('立即创建');
  await expect.poll(async () => (await sent('Circle/SaveTopic')).length).toBe(1);
  expect(scene()).toBe('publishTopic');
  await failNext('Circle/SaveTopic', { kind: 'lost' });
  await press('立即创建');
  await expect.poll(async () => (await sent('Circle/SaveTopic')).length).toBe(2);
  await press('立即创建');
  await expect.poll(scene).toBe('start');

  open('mineTopic');
  await press('#午后的茶#');
  await button('更多').click();
  await press('编辑话题');
  await page.getByPlaceholder('请输入话题描述').fill('四点');
  await press('确认修改');
  await sees('四点');
  const [, created, again, changed] = await sent('Circle/SaveTopic');
  expect(created).toEqual({ ID: '', title: '午后的茶', Desc: '三点半，十二楼', Img: expect.any(String) });
  // What was lost had arrived: the next try changes it.
  expect(again.ID).toBeTruthy();
  expect(changed).toEqual({ ID: again.ID, title: '午后的茶', Desc: '四点', Img: again.Img });
  expect((await serverLog('api/upload')).length).toBe(3);
  await button('返回').click();
  await expect.element(text('四点')).toBeVisible();
});

test('topics are pinned, and the pinned ones dragged into their order', async () => {
  open('topicManagement');
  await sees('下班路上的晚霞');
  const handles = () => document.querySelectorAll('[data-drag-handle]');
  const before = handles().length;
  await button('置顶').click();
  await expect.poll(() => handles().length).toBe(before + 1);
  await finger.drag(handles()[1], { dy: -48, rest: 100 });
  await expect
    .poll(async () => (await sent('Circle/SortTopTopic'))[0]?.slice(0, 3))
    .toEqual(['site', 'lunch', 'sunset']);
  // Never below the last one.
  await finger.drag(handles()[0], { dy: 400, rest: 100 });
  await expect.poll(async () => (await sent('Circle/SortTopTopic'))[1]?.at(-1)).toBe('site');
  const president = await colleague('guchengyuan', 'lanfeng-ceo');
  const { data } = await president('Circle/GetTopics?index=0');
  expect(data.slice(0, before + 1).map(({ id }: { id: string }) => id)).toEqual(
    (await sent('Circle/SortTopTopic'))[1],
  );
});

test('who looks after a topic deletes it, with a reason unless it is the own one; others have no menu', async () => {
  await failNext('Circle/GetTopicDetail', { delay: 1 });
  await failNext('Circle/GetTopicDetail', { body: { state: true, data: null } });
  open('topicDetails', { data: { id: 'pets', code: 'pets', name: '我家的毛孩子' } });
  await expect.poll(async () => (await serverLog('Circle/GetTopicDetail')).length).toBe(2);
  await sees('#我家的毛孩子#');
  await button('发布动态').click();
  await expect.poll(scene).toBe('publishDynamic');
  await sees('#我家的毛孩子#');
  globals.myActions.pop();
  await button('更多').click();
  await press('删除话题');
  await press('确定');
  await page.getByPlaceholder('请输入删除原因 ？').fill('重复');
  await press('确定');
  await expect.poll(scene).toBe('start');
  expect(await sent('Circle/DeleteTopic')).toEqual([{ id: 'pets', isAdmin: true, Cause: '重复' }]);
  expect(refreshCallback).toHaveBeenCalledTimes(1);
  open('topicDetails', { data: { id: 'pets' } });
  await sees('该话题已被作者或管理员删除');
  await sees('刷新');

  await signIn();
  globals.myActions.pop();
  open('topicDetails', { data: { id: 'sunset', creator: 'linshuyao' } });
  await sees('#下班路上的晚霞#');
  await expect.element(button('更多')).not.toBeInTheDocument();
});
