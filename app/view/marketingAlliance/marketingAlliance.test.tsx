import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, serverLog } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { popupPlace } from './feed/popupPlace';
import { marketingAllianceScenes } from './scenes';

const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const button = (name: string | RegExp) => page.getByRole('button', { name });
const back = () => button('返回').last().click();
const scene = () => globals.myActions.currentScene;
const queries = async (path: string) => (await serverLog(path)).map(({ query }) => query);
const place = (text: string) => page.getByText(text).first().element().getBoundingClientRect();
const readArticle = async (code: string) => {
  await showScenes(marketingAllianceScenes);
  globals.myActions.jump('newsDetails', { code, title: '营销学院' });
};

beforeEach(async () => {
  await clearFaults();
  await clearServerLog();
});

test.each([
  ['a narrow one over its menu', { index: 1, width: 80 }, { left: 140, arrow: 40 }],
  ['a wide one of the first menu', { index: 0, width: 160 }, { left: 10, arrow: 50 }],
  ['a wide one of the last menu', { index: 2, width: 160 }, { left: 190, arrow: 110 }],
])('place of a pop-up: %s', (_, popup, expected) =>
  expect(popupPlace({ count: 3, room: 360, ...popup })).toEqual(expected),
);

test('the newest articles lie at the lower edge, older ones come above them, also after a failure', async () => {
  await failNext('Share_Group/GetListForApp', { kind: 'cut' });
  await showScenes(marketingAllianceScenes);
  await button('刷新').click();
  const newest = '一次来访怎样变成第二次来访';
  await sees(newest);
  const before = place(newest).top;
  expect(before).toBeGreaterThan(place('样板房里不要说的五句话').top);

  const pages = async () => (await queries('GetListForApp')).map(({ pageIndex }) => pageIndex);
  const older = page.getByText('一张朋友圈海报的三次修改');
  await expect.element(older).toBeInTheDocument();
  expect(place(newest).top).toBe(before);
  await failNext('Share_Group/GetListForApp', { body: { code: 500, msg: '系统繁忙' } });
  older.element().scrollIntoView();
  await button('点击重新加载').click();
  await expect.element(page.getByText('月度复盘只问三个问题')).toBeInTheDocument();
  expect(await pages()).toEqual(['1', '1', '2', '3', '3']);
  page.getByText(newest).element().scrollIntoView({ block: 'end' });

  await page.getByText('样板房里不要说的五句话').click();
  await expect.poll(scene).toBe('newsDetails');
  await back();
  await button('数据合规').click();
  await button('案场接待').click();
  await page.getByRole('menuitem', { name: '样板房与沙盘' }).click();
  await expect
    .poll(async () => (await queries('GetListForApp')).at(-1))
    .toMatchObject({ menuCode: 'show', pageIndex: '1' });
});

test('an article is praised, answered and commented; a refusal keeps what was typed and what was deleted', async () => {
  await readArticle('A-120');
  const praise = () => button(/^赞 \d+$/);
  await praise().click();
  await expect.element(praise()).toHaveAttribute('aria-pressed', 'true');

  await button(/^卢欣然回复施文博/).click();
  await button('提交').click();
  await sees('请输入评论');
  await page.getByRole('textbox').fill('名额已报 a&b');
  await failNext('Share_Comment/Save', { body: { state: false, message: '评论已关闭' } });
  await button('提交').click();
  await sees('评论已关闭');
  await button('提交').dblClick();
  await sees('回复卢欣然：名额已报 a&b');
  const [, sent, ...others] = await serverLog('Share_Comment/Save');
  expect([sent.body, others]).toMatchObject([
    { ArticleCode: 'A-120', CommentCode: 'A-120-0', UserNameTo: '卢欣然', Content: '名额已报 a&b' },
    [],
  ]);

  const own = () => button(/名额已报/);
  const remove = async () => {
    await own().click();
    await button('确定').click();
  };
  await failNext('Share_Comment/Delete', { body: { state: false, message: '稍后再删' } });
  await remove();
  await sees('稍后再删');
  await remove();
  await expect.element(own()).not.toBeInTheDocument();

  await button('写评论').click();
  await page.getByRole('textbox').fill('收藏了');
  await button('提交').click();
  await expect.poll(scene).toBe('newsDetails');
  await expect.element(page.getByText('收藏了')).toBeInViewport();
  await back();
  globals.myActions.jump('newsDetails', { code: 'A-120' });
  await sees('收藏了');
  await expect.element(praise()).toHaveAttribute('aria-pressed', 'true');
  expect(own().elements()).toHaveLength(0);
});

test('a comment whose answer was lost is not sent again', async () => {
  await readArticle('A-120');
  await button('写评论').click();
  await page.getByRole('textbox').fill('只说一次');
  await failNext('Share_Comment/Save', { kind: 'lost' });
  await button('提交').click();
  await sees('评论失败');
  await button('提交').click();
  await expect.poll(scene).toBe('newsDetails');
  await expect.element(page.getByText('只说一次')).toBeInTheDocument();
  expect(await serverLog('Share_Comment/Save')).toHaveLength(1);
});

test('a document is fetched once, and only web addresses are opened', async () => {
  const opened = vi.spyOn(host.RNDocViewer, 'openDoc').mockImplementation(() => {});
  const left = vi.spyOn(host.Linking, 'openURL').mockResolvedValue();
  globals.accountInfo = { userName: 'zhouyu', password: '-' };
  await readArticle('A-112');
  const paper = button('营销合规手册（三季度版）');
  await paper.click();
  await expect.poll(() => opened.mock.calls.length).toBe(1);
  await paper.click();
  await expect.poll(() => opened.mock.calls.length).toBe(2);
  expect(opened.mock.calls[1][0][0].fileName).toBe('营销合规手册（三季度版）');
  expect(await serverLog('MarketingShare/Paper')).toHaveLength(1);

  for (const link of ['javascript:alert(1)', 'https://a.example/1']) {
    await failNext('Share_Article/GetDetail', { body: { state: true, data: { code: 'A', link } } });
    await readArticle('A');
    await button('阅读原文').click();
  }
  expect(left.mock.calls).toEqual([['https://a.example/1']]);
  opened.mockRestore();
  left.mockRestore();
});

test('results of a search look like groups of five', async () => {
  await showScenes(marketingAllianceScenes.filter(({ key }) => key === 'MASearchList'));
  await button('搜索').click();
  await sees('请输入搜索内容');
  const pageData = Array.from({ length: 6 }, (_, at) => ({
    code: `${at}`,
    title: `第${at}篇`,
    summary: '摘要',
  }));
  await failNext('Share_Article/Search', { body: { state: true, data: { pageData, dataCount: 6 } } });
  await page.getByPlaceholder('请输入关键字').fill('100% a&b');
  await button('搜索').click();
  await sees('第5篇');
  expect(page.getByText('阅读全文').elements()).toHaveLength(1);
  expect((await queries('Share_Article/Search')).map(({ keyword }) => keyword)).toEqual(['100% a&b']);
});
