import { PhotoBrowserPage } from '@app/components/photoBrowser';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { newsDetailScenes } from './scenes';

const NEWS = 'News/GetNewsDetail';
const params = {
  className: 'new',
  webId: 'group',
  listId: 'news',
  listItemId: 'N-301',
  newtitle: '滨江云麓二期主体封顶',
  newtime: '2026-03-05 09:18:40',
  source: '集团品牌中心',
  data: { id: 'N-301' },
};

const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const button = (name: string | RegExp) => page.getByRole('button', { name });
const article = () => page.frameLocator(page.getByTitle('网页'));
const isOn = (name: string) => button(name).last().element().getAttribute('aria-pressed');
const bodies = async (path: string) => (await serverLog(path)).map(({ body }) => body);
const scene = () => globals.myActions.currentScene;

async function open(more: object = {}) {
  globals.myActions.jump('newsDetail', { ...params, ...more });
  await expect.poll(scene).toBe('newsDetail');
}

beforeEach(async () => {
  const blank = { component: async () => () => null };
  await showScenes([
    { key: 'start', ...blank },
    ...newsDetailScenes,
    { key: 'publishDynamic', ...blank },
    { key: 'seePhotoBrowser', component: async () => PhotoBrowserPage },
  ]);
  await clearServerLog();
});

test('an item is read, commented without a name, kept, liked and shared, and its card leads back to it', async () => {
  await open();
  await sees('2026-03-05 09:18');
  await article().getByText('提前了十二天').hover();

  await button('写评论...').click();
  const field = page.getByRole('textbox');
  await expect.element(button('发布')).toBeDisabled();
  await field.fill('封'.repeat(101));
  await expect.element(field).toHaveValue('封'.repeat(100));
  await field.fill('恭喜[em_1]');
  await page.getByRole('checkbox', { name: '匿名评论' }).click();
  await button('发布').click();
  await sees('评论成功');
  await sees('恭喜');
  expect(await bodies('SubmitComment')).toEqual([
    { commentContent: '恭喜[em_1]', relationID: 'relation-N-301', commentType: 1, commentPeopleState: 2 },
  ]);

  const likes = Number(/赞 (\d+)/.exec(button(/^赞/).first().element().getAttribute('aria-label')!)![1]);
  await button(/^赞/).first().click();
  await expect.element(button(`赞 ${likes + 1}`).first()).toBeVisible();
  await button('收藏').click();
  await sees('收藏成功');
  await button('点赞').click();
  await expect.poll(async () => (await serverLog('CommentPointOfPraise')).length).toBe(2);
  expect((await serverLog('CommentPointOfPraise')).map(({ query }) => query.commentType)).toEqual(['0', '1']);
  expect(await bodies('InformationFav')).toEqual([
    { Type: 'new', WebId: 'group', ListId: 'news', ListItemId: 'N-301' },
  ]);

  await button('分享').click();
  await button('岚峰圈').click();
  await expect.poll(scene).toBe('publishDynamic');
  const { modelJson, isModeJson } = globals.myActions.currentParams;
  const [{ extra }, ...lines] = JSON.parse(modelJson);
  expect([isModeJson, ...lines.map(({ text }: { text: string }) => text)]).toEqual([
    true,
    '资讯详情',
    '标题：滨江云麓二期主体封顶，提前十二天完成年度节点',
    '来自：周宇',
  ]);

  const { action, ...target } = JSON.parse(extra);
  // Whoever posts a card may have written another headline into it.
  globals.myActions.jump(action, { ...target, newtitle: '项目停工' });
  await sees('滨江云麓二期主体封顶，提前十二天完成年度节点');
  await expect.poll(() => [isOn('收藏'), isOn('点赞')]).toEqual(['true', 'true']);
});

test('a picture of the article opens among all of them', async () => {
  await open();
  await article().getByAltText('从江边看滨江云麓').click();
  await expect.poll(scene).toBe('seePhotoBrowser');
  const { allData, initialIndex } = globals.myActions.currentParams;
  expect([allData.length, initialIndex]).toEqual([2, 1]);
});

test('what the server did not take keeps its mark, and a comment its text', async () => {
  await open({ listItemId: 'N-300', data: { id: 'N-300' } });
  await button('写评论...').click();
  await page.getByRole('textbox').fill('写了很久');
  await failNext('News/SubmitComment', { body: { state: false, message: '评论已关闭' } });
  await button('发布').click();
  await sees('评论已关闭');
  await button('写了很久').click();
  await failNext('News/SubmitComment', { isHeld: true });
  await button('发布').click();
  // The next one is begun while it is on its way.
  await button('写了很久').click();
  await page.getByRole('textbox').fill('再补一句');
  await letGo();
  await sees('评论成功');
  await button('发布').click();
  await expect.element(button('写评论...')).toBeVisible();
  expect((await bodies('SubmitComment')).at(-1)).toMatchObject({ commentContent: '再补一句' });

  await failNext('UserFav/InformationFav', { status: 500 });
  await button('收藏').click();
  await sees('收藏失败，请稍后重试');
  await failNext('News/CommentPointOfPraise', { body: { code: 500, msg: '系统繁忙' } });
  await button('点赞').click();
  await sees('点赞失败，请稍后重试');
  expect([isOn('收藏'), isOn('点赞')]).toEqual(['true', 'true']);
});

test.each(['with', 'without'])(
  'a comment %s a name is not sent again when its answer was lost',
  async (kind) => {
    await open({ listItemId: 'N-299', data: { id: 'N-299' } });
    await button('写评论...').click();
    await page.getByRole('textbox').fill('信号不好');
    if (kind === 'without') await page.getByRole('checkbox', { name: '匿名评论' }).click();
    await failNext('News/SubmitComment', { kind: 'lost' });
    await button('发布').click();
    await expect.poll(async () => (await bodies('SubmitComment')).length).toBe(1);
    await button('信号不好').click();
    await button('发布').click();
    await sees('评论成功');
    expect(await bodies('SubmitComment')).toHaveLength(1);
  },
);

test.each([
  [
    'an empty text',
    { state: true, data: { content: '', relationId: 'r', pointCount: 7 } },
    '不支持的内容格式',
  ],
  ['no text', { state: true, data: { relationId: 'r' } }, '数据错误，请稍后重试'],
  ['neither yes nor no', {}, '网络开小差，请稍后重试'],
])('an answer with %s', async (_, body, text) => {
  await failNext(NEWS, { body });
  await open();
  await sees(text);
  expect(button('分享').elements()).toHaveLength('data' in body ? 1 : 0);
});

test('a deleted item closes its page; without an answer it can be asked for again', async () => {
  await open({ listItemId: 'gone' });
  await sees('该新闻已被删除');
  await expect.poll(scene).toBe('start');

  await failNext(NEWS, { kind: 'cut' });
  await open();
  await button('刷新').click();
  await article().getByText('提前了十二天').hover();
  await clearFaults();
});

test.each([
  ['NEW', '新闻详情页'],
  ['partyNew', '党建新闻详情页'],
])('a stay with %s is recorded as %s', async (className, name) => {
  const begun = vi.spyOn(host.Tracking, 'beginDuration');
  await open({ className });
  await expect.poll(() => begun.mock.calls).toContainEqual([name]);
  begun.mockRestore();
});
