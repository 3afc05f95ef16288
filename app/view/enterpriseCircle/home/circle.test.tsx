import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { colleague } from '@tests/colleague';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { homeScenes } from './scenes';

const text = (words: string | RegExp) => page.getByText(words, { exact: true });
const sees = (words: string | RegExp) => expect.element(text(words).last()).toBeVisible();
const press = (words: string) => text(words).last().click();
const button = (name: string | RegExp) => page.getByRole('button', { name });
const scene = () => globals.myActions.currentScene;
const back = () => page.getByRole('button', { name: '返回' }).last().click();

/** The scroller around what is shown. */
function scrollerOf(element: Element): Element {
  const parent = element.parentElement!;
  return /auto|scroll/.test(getComputedStyle(parent).overflowY) ? parent : scrollerOf(parent);
}

const opened = ['dynamicDetails', 'topicDetails', 'circleDetails', 'forwardingDynamic', 'publishDynamic'];

async function open(user?: [name: string, password: string]) {
  const blank = (key: string) => ({ key, component: async () => () => null });
  await showScenes([blank('start'), ...homeScenes, ...opened.map(blank)]);
  if (user) await signIn(...user);
  globals.myActions.jump('enterpriseCircleHome');
}

beforeEach(async () => {
  await clearFaults();
  await open();
  await expect.element(text(/糖醋排骨回归/)).toBeInTheDocument();
  await clearServerLog();
});

test('a like shows before the server has it, the last wish counts, and a refusal takes it back', async () => {
  const like = (count: number) => button(`赞 ${count}`).first();
  await failNext('Circle/MyLike', { isHeld: true });
  await like(23).click();
  await like(24).click();
  await expect.element(like(23)).toBeVisible();
  await like(23).click();
  // The posts come anew before the server has the like.
  await press('话题');
  await press('动态');
  const asked = async () => (await serverLog('Circle/GetActives')).map(({ query }) => query.index);
  await expect.poll(asked).toContain('1');
  await expect.element(like(24)).toBeVisible();
  await letGo();
  await expect.element(like(24)).toBeVisible();
  await expect.poll(async () => (await serverLog('Circle/MyLike')).length).toBe(1);

  await failNext('Circle/MyLike', { body: { state: false, message: '系统繁忙' } });
  await like(24).click();
  await expect.element(like(24)).toBeVisible();
  const sent = (await serverLog('Circle/MyLike')).map(({ body }) => body);
  expect(sent).toEqual([
    { RelationID: 'p1', ValidStatus: true },
    { RelationID: 'p1', ValidStatus: false },
  ]);
});

test('whoever signs in while a like of the user before is on its way has likes of their own', async () => {
  const like = button(/^赞 \d+$/).first();
  await failNext('Circle/MyLike', { isHeld: true });
  await like.click();
  await signIn('linshuyao', 'lanfeng456');
  await like.click();
  await expect.poll(async () => (await serverLog('Circle/MyLike')).length).toBe(2);
  await letGo();
});

test('a post opens what is pressed in it, but not when it was deleted meanwhile', async () => {
  await press('#岚峰跑团打卡# ');
  await expect.poll(scene).toBe('topicDetails');
  expect(globals.myActions.currentParams).toMatchObject({ data: { id: 'run', name: '岚峰跑团打卡' } });
  globals.myActions.pop();
  await press('周末骑行');
  await expect.poll(scene).toBe('circleDetails');
  expect(globals.myActions.currentParams).toMatchObject({ circle_id: 'cycling' });
  globals.myActions.pop();
  await failNext('Circle/ActiveExists', { kind: 'cut' });
  await text(/今天的江边风很舒服/).click();
  await sees('请求失败，请重试');
  await text(/今天的江边风很舒服/).click();
  await expect.poll(scene).toBe('dynamicDetails');
  expect(globals.myActions.currentParams.item.id).toBe('p1');
  globals.myActions.pop();

  const president = await colleague('guchengyuan', 'lanfeng-ceo');
  await president('Circle/DeleteActive', { id: 'p2', isAdmin: true, Cause: '重复' });
  await text(/早上收到三号楼奶奶/).click();
  await sees('该动态已被作者或管理员删除');
  expect(scene()).toBe('enterpriseCircleHome');
});

test('pages follow by the time of the last post; one that fails at the end gives way to another try', async () => {
  const scroller = scrollerOf(text(/今天的江边风很舒服/).element());
  await expect.poll(async () => (await serverLog('Circle/GetActives')).length).toBeGreaterThan(0);
  const [next] = await serverLog('Circle/GetActives');
  const lin = await colleague('linshuyao', 'lanfeng456');
  const { data } = await lin('Circle/GetActives?index=0&size=10');
  expect(next.query).toEqual({ index: '1', endTime: data[9].createTime, size: '10' });

  scroller.scrollTop = 2000;
  await text('岚峰圈').dblClick();
  await expect.poll(() => scroller.scrollTop).toBe(0);

  // What was forwarded from further down leads the newest ones.
  scroller.scrollTop = 2000;
  await button(/^转发/).last().click();
  await clearServerLog();
  globals.myActions.currentParams.refreshCallback();
  globals.myActions.pop();
  await expect.poll(() => scroller.scrollTop).toBe(0);
  expect((await serverLog('Circle/GetActives'))[0].query.index).toBe('0');

  await failNext('Circle/GetActives', { status: 500, times: 9 });
  await expect
    .poll(() => {
      scroller.scrollTop = scroller.scrollHeight;
      return text('刷新').elements().length;
    })
    .toBe(1);
});

test('authors delete their posts after a question, administrators with a reason', async () => {
  globals.myActions.pop();
  await expect.element(text('动态')).not.toBeInTheDocument();
  globals.myActions.jump('minePublish');
  await sees(/居家办公的搭档/);
  await button('删除').first().click();
  await sees('确认删除此动态 ？');
  await press('确定');
  await expect.element(text(/居家办公的搭档/).last()).not.toBeInTheDocument();
  await sees(/新版移动办公上线了/);

  await open(['guchengyuan', 'lanfeng-ceo']);
  await sees(/今天的江边风很舒服/);
  await button('删除').first().click();
  await press('确定');
  await sees('请输入删除原因');
  await page.getByPlaceholder('请输入删除原因').fill('与工作无关');
  await press('确定');
  await expect.element(text(/今天的江边风很舒服/)).not.toBeInTheDocument();
  expect((await serverLog('Circle/DeleteActive')).map(({ body }) => body)).toEqual([
    { id: 'p4', isAdmin: false, Cause: '' },
    { id: 'p1', isAdmin: true, Cause: '与工作无关' },
  ]);
});

test('what a colleague says and likes is announced until it was looked at, and counted', async () => {
  const lin = await colleague('linshuyao', 'lanfeng456');
  await lin('Circle/SaveComment?id=p20', { ParentID: 'p20', Content: '图标真好看', Anonymous: false });
  await lin('Circle/MyLike', { RelationID: 'p20', ValidStatus: true });
  const news = async () => {
    const { circleCount } = await (await colleague('zhouyu'))('SubscriptNotice/GetNotice');
    return circleCount;
  };
  const before = await news();
  expect(before).toBeGreaterThanOrEqual(2);
  globals.userInfo!.circleCount = before;
  eventBus.emit('newMessageFromCircle');
  await press('收到了新的评论、赞');
  await sees('图标真好看');
  await expect.element(text('赞了你的动态').first()).toBeVisible();
  expect([globals.userInfo!.circleCount, await news()]).toEqual([0, 0]);
  await back();
  await sees('动态');
  expect(text('收到了新的评论、赞').elements()).toEqual([]);

  await press('我的');
  const total = () => button(/总评论量/).element().textContent;
  await expect.poll(total).toMatch(/[1-9]$/);
  const comments = Number(/\d+/.exec(total()!)![0]);
  await lin('Circle/SaveComment?id=p20', { ParentID: 'p20', Content: '再说一次', Anonymous: true });
  eventBus.emit('requestMinedata');
  await expect.poll(total).toBe(`总评论量${comments + 1}`);
  await button(/总评论量/).click();
  await sees('匿名用户');
  await expect.element(text('赞了你的动态')).not.toBeInTheDocument();
});
