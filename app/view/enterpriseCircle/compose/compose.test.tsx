import { CommonApi } from '@app/services/api/CommonApi';
import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { retryWaits } from '@app/services/diskUpload';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { phoneControls } from '@phone/controls';
import clip from '@phone/media/files/buildingSite.webm';
import { show } from '@tests/kit/show';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import type { CirclePost } from '../records';
import { enterpriseCircleScenes } from '../scenes';

const { files } = host;
const text = (words: string | RegExp) => page.getByText(words, { exact: true });
const sees = (words: string | RegExp) => expect.element(text(words).last()).toBeVisible();
const press = (words: string) => text(words).last().click();
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const write = (words: string) => page.getByPlaceholder('分享你的故事...').last().fill(words);
const scene = () => globals.myActions.currentScene;
const saved = async () => (await serverLog('Circle/SaveActive')).map(({ body }) => body);
const photo = (name: string) => `/storage/emulated/0/DCIM/Camera/${name}.jpg`;
const [plan, card] = [photo('IMG_20240402_143007'), photo('IMG_20240516_171204')];

const start = () =>
  showScenes([{ key: 'start', component: async () => () => null }, ...enterpriseCircleScenes]);
const open = (request = {}, key = 'publishDynamic') => globals.myActions.jump(key, request);

/** The app ends, and nobody has left a page. */
async function restart() {
  globals.userInfo = null;
  await show(null);
  await start();
}

beforeEach(async () => {
  await start();
  await clearServerLog();
});
afterEach(() => phoneControls.reset());

async function addPictures(...paths: string[]) {
  phoneControls.album.answer(paths);
  await button('图片').click();
}

test('a post leads the feed with its pictures, topics and circles, without its author when he wants it so', async () => {
  globals.myActions.jump('enterpriseCircleHome');
  await button('发布动态').click();
  await press('发布');
  await sees('请输入动态内容');
  await write('食堂今天有荠菜馄饨');
  await addPictures(plan, card);
  await expect.element(button('图片2')).toBeVisible();
  await button('视频').click();
  await sees('不能再选择视频');
  await button('话题').click();
  await press('食堂今天吃什么');
  await press('确定');
  await button('圈子').click();
  await press('周末骑行');
  await press('确定');
  await sees('#食堂今天吃什么#');
  await press('匿名');
  await press('发布');
  await sees('发布成功');
  await sees('匿名用户');
  expect(scene()).toBe('enterpriseCircleHome');
  expect(await saved()).toEqual([
    {
      Content: '食堂今天有荠菜馄饨',
      Anonymous: true,
      Imgs: [expect.any(String), expect.any(String)],
      CircleIDs: ['cycling'],
      TopicIDs: ['lunch'],
      ResourceType: false,
      modelJson: null,
    },
  ]);
  // The smaller copies were for the upload only.
  expect(await files.readDir(files.cacheDirectory)).toEqual([]);
});

test('a post is sent once, stays when it is refused or cannot go up, and outlives the app', async () => {
  open();
  await write('只说一次');
  await addPictures(plan);
  await expect.element(button('图片1')).toBeVisible();
  await failNext('FileUploadService/api/upload', { status: 500 });
  await press('发布');
  await sees('图片上传失败,请重试');
  await button('返回').click();
  await expect.poll(scene).toBe('start');
  open();
  await expect.element(button('图片1')).toBeVisible();

  await restart();
  open();
  await expect.element(button('图片1')).toBeVisible();
  await failNext('Circle/SaveActive', { isHeld: true, body: { state: false, message: '系统繁忙' } });
  await press('发布');
  await expect.poll(saved).toHaveLength(1);
  await press('发布');
  await button('返回').click();
  await sees('正在发布,请稍后');
  await letGo();
  await sees('系统繁忙');
  // Until then it counts as a double tap.
  await new Promise((over) => setTimeout(over, 2000));
  await press('发布');
  await expect.poll(scene).toBe('start');
  const posts = await saved();
  expect(posts.map(({ Content }) => Content)).toEqual(['只说一次', '只说一次']);

  open();
  await sees('0/500');
});

test('a post whose answer was lost is not published again', async () => {
  open();
  await write('信号不好的地下室');
  await failNext('Circle/SaveActive', { kind: 'lost' });
  await press('发布');
  await expect.poll(saved).toHaveLength(1);

  // The next post is another one, also when nobody can say at first that the former is there.
  await restart();
  phoneControls.setOnline(false);
  open();
  await sees('8/500');
  phoneControls.setOnline(true);
  await write('信号又来了');
  await press('发布');
  await sees('上次提交的内容已成功保存，再次提交会另存一份');
  // Until then it counts as a double tap.
  await new Promise((over) => setTimeout(over, 2000));
  await press('发布');
  await expect.poll(scene).toBe('start');
  expect((await saved()).map(({ Content }) => Content)).toEqual(['信号不好的地下室', '信号又来了']);
  expect(await serverLog('DeleteActive')).toEqual([]);

  // Corrected in the same form, it takes the place of the one that has arrived.
  open();
  await write('车库里');
  await failNext('Circle/SaveActive', { kind: 'lost' });
  await press('发布');
  await expect.poll(saved).toHaveLength(3);
  await button('圈子').click();
  await press('周末骑行');
  await press('确定');
  await press('匿名');
  await new Promise((over) => setTimeout(over, 2000));
  await press('发布');
  await expect.poll(scene).toBe('start');
  expect((await saved()).at(-1)!.CircleIDs).toEqual(['cycling']);
  const own = await ask<CirclePost[]>({ url: EnterpriseCircleApi.getMyActives, body: { index: 0, size: 9 } });
  const those = own!.map(({ content, anonymous }) => [content, !!anonymous]);
  expect(Object.fromEntries(those)).toMatchObject({
    信号不好的地下室: false,
    信号又来了: false,
    车库里: true,
  });
});

test('another item that is shared with the same words is published, too, when the first try never arrived', async () => {
  const shared = (headline: string) => JSON.stringify([{}, {}, { type: 'text', text: headline }]);
  for (const isCut of [false, true]) {
    open({ modelJson: shared(isCut ? '二期封顶' : '年中会议'), isModeJson: true });
    await write('值得一读');
    if (isCut) await failNext('Circle/SaveActive', { kind: 'cut' });
    await press('发布');
    if (!isCut) await expect.poll(scene).toBe('start');
  }
  await clearServerLog();
  await new Promise((over) => setTimeout(over, 2000));
  await press('发布');
  await expect.poll(scene).toBe('start');
  expect((await saved()).map(({ modelJson }) => modelJson)).toEqual([shared('二期封顶')]);
});

test('what other features share is published as it came, and they hear of it', async () => {
  const blocks = ['资讯详情', '标题：年中会议', '来自：周宇'].map((each) => ({ type: 'text', text: each }));
  const modelJson = JSON.stringify([{ type: 'action', extra: '{"action":"newsDetail"}' }, ...blocks]);
  const replies: unknown[] = [];
  open({ modelJson, isModeJson: true, refreshCallback: (reply: unknown) => replies.push(reply) });
  await sees('标题：年中会议');
  await button('图片').click();
  await sees('不能再选择图片');
  await button('视频').click();
  await sees('不能再选择视频');
  await write('值得一读');
  await press('发布');
  await expect.poll(scene).toBe('start');
  expect(replies).toEqual([{ code: 200, message: expect.objectContaining({ state: true }) }]);

  open({ dataImg: [{ filePath: card, url: card }], placeholderText: '此刻,分享你的荣耀...' });
  await page.getByPlaceholder('此刻,分享你的荣耀...').fill('第一名');
  await press('发布');
  await expect.poll(scene).toBe('start');
  const [news, badge] = await saved();
  expect([news.modelJson, 'Imgs' in news, badge.Imgs.length]).toEqual([modelJson, false, 1]);
});

test('a forward quotes those that were not taken out, and is published once', async () => {
  const item = await ask<CirclePost>({ url: EnterpriseCircleApi.getActiveDetail, body: { id: 'f3' } });
  open({ item }, 'forwardingDynamic');
  await sees(/^林书瑶: /);
  await sees(/^唐子昂:/);
  await button('删除贺兰的转发').click();
  await write('我也在');
  await button('发布').dblClick();
  await expect.poll(scene).toBe('start');
  const sent = { Content: '我也在', Imgs: [], FirstAID: 'p12', ActiveIDs: ['f2'] };
  expect(await saved()).toEqual([expect.objectContaining(sent)]);
  expect(await saved()).toEqual([expect.not.objectContaining({ ResourceType: expect.anything() })]);
});

const MB = 1024 * 1024;

/** Three chunks, of which each has its own bytes. */
async function video(...fills: number[]) {
  const beginning = new Uint8Array(await (await fetch(clip)).arrayBuffer());
  const parts = fills.map((fill) => new Uint8Array(4 * MB).fill(fill));
  parts[0].set(beginning);
  return new Blob(parts, { type: 'video/mp4' });
}

async function writeWithVideo(words: string, ...fills: number[]) {
  open();
  await write(words);
  await addPictures(plan);
  await button('删除图片').click();
  phoneControls.album.answer([await video(...fills)]);
  await button('视频').click();
  await expect.element(button('播放视频')).toBeVisible();
}

const CHUNK = 'api/file/upload-chunk';

test('a video goes up in chunks, again after a broken connection, and later only with those that are missing', async () => {
  const reply = await ask({ url: CommonApi.onlineDiskLogin, isBare: true });
  await globals.storageUtil.setKeyValue('netDiskLoginToken', JSON.parse(reply).data.access_token);
  retryWaits.splice(0, retryWaits.length, 10);

  await writeWithVideo('塔吊的一天', 1, 2, 3);
  await failNext(CHUNK, { delay: 500, times: 2 });
  await press('发布');
  await sees('10%');
  await sees('40%');
  await sees('发布成功');
  await expect.poll(scene).toBe('start');
  expect(await saved()).toEqual([
    expect.objectContaining({
      ResourceType: true,
      Imgs: [expect.stringMatching(/^\?neid=.+&nsid=.+$/), expect.stringMatching(/\.png$/)],
    }),
  ]);

  await clearServerLog();
  await writeWithVideo('第二段', 4, 5, 6);
  await failNext(CHUNK, { kind: 'cut' });
  await failNext(CHUNK, { delay: 10 });
  await failNext(CHUNK, { kind: 'cut', times: 2 });
  await press('发布');
  await sees('视频上传失败,请重试');
  expect(scene()).toBe('publishDynamic');
  await clearServerLog();
  await new Promise((over) => setTimeout(over, 2000));
  await press('发布');
  await expect.poll(scene).toBe('start');
  expect(await serverLog(CHUNK)).toHaveLength(2);
  expect(await saved()).toHaveLength(1);

  await clearServerLog();
  await writeWithVideo('不要了', 7, 8, 9);
  await failNext(CHUNK, { isHeld: true });
  await press('发布');
  await sees('10%');
  await press('取消');
  await expect.poll(scene).toBe('start');
  await letGo();
  await expect.poll(() => serverLog('commit-chunk-upload')).toHaveLength(1);
  expect([await serverLog(CHUNK), await saved()].map(({ length }) => length)).toEqual([1, 0]);
  open();
  await sees('0/500');
});

test('choices that no page shows are kept, and there are three circles at most', async () => {
  let chosen: Array<{ id: string }> = [];
  const callback = (found: typeof chosen) => {
    chosen = found;
  };
  open({ chooseData: [{ id: 'gone', title: '旧圈子' }, { id: 'cycling' }], callback }, 'chooseCircle');
  await press('午间羽毛球');
  await press('岚峰摄影社');
  await sees('最多可以选择3个圈子');
  await press('周末骑行');
  await press('确定');
  await expect.poll(() => chosen.map(({ id }) => id)).toEqual(['badminton', 'gone']);

  await failNext('Circle/GetTopics', { status: 500 });
  open({ chooseData: [{ id: 'run' }], callback }, 'chooseTopic');
  await press('刷新');
  await press('志愿服务日');
  await press('确定');
  await expect.poll(() => chosen.map(({ id }) => id)).toEqual(['volunteer', 'run']);
});
