/*
 * Runs the details page in a browser against the test server and checks both what is seen and
 * which requests arrived. The tests use the page as a user would, by text and role, and inject
 * refusals, failures or lost answers with `failNext`. The log of the server proves how often
 * something was sent, which the screen alone can't show. Mocks, faults and log are cleared before
 * each test, so the counts start from zero.
 */
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { colleague } from '@tests/colleague';
import { show } from '@tests/kit/show';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { detailsScenes } from './scenes';

const text = (words: string | RegExp) => page.getByText(words, { exact: true });
/**
 * The last match is taken because the same words can stand on the page more than once, as "删除"
 * does for the post, a comment and a reply.
 */
const sees = (words: string | RegExp) => expect.element(text(words).last()).toBeVisible();
const press = (words: string) => text(words).last().click();
const scene = () => globals.myActions.currentScene;
const sent = async (path: string) => (await serverLog(path)).map(({ body }) => body);

/**
 * Empty scenes that stand in for the pages around this one, so that there is something to jump to
 * and to return to.
 */
const others = ['start', 'topicDetails', 'circleDetails', 'forwardingDynamic'];
const refreshCallback = vi.fn();

async function open(item: object) {
  await showScenes([...others.map((key) => ({ key, component: async () => () => null })), ...detailsScenes]);
  globals.myActions.jump('dynamicDetails', { item, refreshCallback });
}

/** Sends it with a double tap, which counts once. */
async function write(words: string) {
  await page.getByRole('textbox').fill(words);
  await text('发送').dblClick();
  // The bar closes on submission, before the answer, so this alone doesn't prove that the server
  // accepted the text.
  await expect.element(page.getByRole('textbox')).not.toBeInTheDocument();
}

beforeEach(async () => {
  refreshCallback.mockClear();
  await clearFaults();
  await clearServerLog();
});

test('a comment is answered, liked and taken back, and those who show the post hear of it', async () => {
  const lin = await colleague('linshuyao', 'lanfeng456');
  await lin('Circle/SaveComment?id=p2', { ParentID: 'p2', Content: '给我留一块', Anonymous: false });
  const { comments } = await lin('Circle/GetActiveDetail?id=p2');
  // The new comment is the last one in the server's list; its id is needed later to check where
  // the reply went.
  const cid = comments.at(-1).id;
  const mine = vi.fn();
  const { remove } = eventBus.addListener('requestMinedata', mine);
  // Only the first load is refused. As the item passed in counts as a post, the server's words
  // have to appear in the list instead of the usual text for no comments.
  await failNext('Circle/GetActiveDetail', { body: { state: false, message: '系统繁忙' } });
  await open({ id: 'p2', commentTotal: 1 });
  await sees('系统繁忙');
  await expect.element(text('还没有评论')).not.toBeInTheDocument();
  await press('刷新');
  await sees('#业主来信# ');

  await press('给我留一块');
  await expect.element(page.getByPlaceholder('回复 林书瑶')).toBeVisible();
  await write('  好的  ');
  // Three spaces: one follows the colon and two were typed, which shows that the text isn't
  // trimmed on its way.
  await sees(/周宇 回复 林书瑶: {3}好的/);
  await press('说点什么吧...');
  await press('匿名评论');
  await write('还有两块');
  await sees('匿名用户');
  // A list with exactly one entry also proves that the double tap sent the reply once.
  expect(await sent('Circle/ReplyComment')).toEqual([
    { AID: 'p2', CID: cid, ViewName: '林书瑶', Content: '  好的  ', Anonymous: false },
  ]);
  // Only contained, because the colleague's own comment from the beginning is in the same log.
  expect(await sent('Circle/SaveComment')).toContainEqual({
    ParentID: 'p2',
    Content: '还有两块',
    Anonymous: true,
  });

  const likes = page.getByRole('button', { name: /^赞/ });
  await likes.last().click();
  await expect.element(likes.last()).toHaveAttribute('aria-pressed', 'true');
  // The user's own reply stands above the own comment; that of a colleague offers nothing.
  await text('删除').first().click();
  await sees('确认删除此评论？');
  await press('确定');
  await expect.element(text(/回复 林书瑶: {3}好的/)).not.toBeInTheDocument();
  await text('删除').last().click();
  await press('确定');
  await expect.element(text('还有两块')).not.toBeInTheDocument();
  await expect.element(text('删除')).not.toBeInTheDocument();
  // Four changes are announced: the reply, the comment and the two deletions. Liking a comment
  // isn't among them.
  expect([mine.mock.calls.length, refreshCallback.mock.calls.length]).toEqual([4, 4]);
  remove();
});

test('what could not be sent is still there, also after the end of the app', async () => {
  const item = { id: 'p1', creatorName: '唐子昂', content: '江边' };
  await open(item);
  await press('说点什么吧...');
  // Only white space, so the press on send must do nothing. The log at the end, with no such
  // entry, confirms it.
  await page.getByRole('textbox').fill(' \n ');
  await press('发送');
  await failNext('Circle/SaveComment', { status: 503 });
  await write('明天见');
  await sees('请求失败，请重试');
  // With the bar closed, the unsent text is now shown in the row of tools.
  await sees('明天见');
  // Signing out and unmounting everything stands for the end of the app; what appears after
  // reopening can only come from the kept draft.
  globals.userInfo = null;
  await show(null);
  await open(item);
  await press('明天见');
  await press('发送');
  await sees('说点什么吧...');
  await sees('明天见');
  // Two requests with the same text: the one that failed and the one sent from the restored draft.
  expect((await sent('Circle/SaveComment')).map(({ Content }) => Content)).toEqual(['明天见', '明天见']);
});

test('a reply stays one, and without a name, over the end of the app, and is sent once though its answer is lost', async () => {
  const lin = await colleague('linshuyao', 'lanfeng456');
  await lin('Circle/SaveComment?id=p3', { ParentID: 'p3', Content: '要带伞吗', Anonymous: false });
  await open({ id: 'p3' });
  await press('要带伞吗');
  await press('匿名评论');
  await page.getByRole('textbox').fill('带一把');
  globals.userInfo = null;
  await show(null);
  await open({ id: 'p3' });
  await press('带一把');
  // The placeholder shows that the person answered was restored along with the text, though the
  // bar was opened from the row and not from the comment.
  await expect.element(page.getByPlaceholder('回复 林书瑶')).toBeVisible();
  // The request arrives but its answer doesn't, so the page can't know that the reply was saved
  // and has to keep the text.
  await failNext('Circle/ReplyComment', { kind: 'lost' });
  await press('发送');
  await expect.poll(async () => (await sent('Circle/ReplyComment')).length).toBe(1);
  await press('带一把');
  await press('发送');
  await sees('说点什么吧...');
  await sees(/匿名用户 回复 林书瑶: 带一把/);
  // Send was pressed twice, yet the log holds one request: the second attempt ended without
  // posting the reply again.
  expect(await sent('Circle/ReplyComment')).toEqual([
    expect.objectContaining({ Content: '带一把', Anonymous: true }),
  ]);
});

test('the post of a received comment is shown, not the comment; its likes stand under a tab of their own', async () => {
  // `aContent` marks the item as a received one, so its `content` is the comment's text and must
  // not be shown as the post.
  await open({ id: 'p20', creator: '10015', creatorName: '林书瑶', content: '图标真好看', aContent: '新版' });
  await sees(/新版移动办公上线了/);
  await expect.element(text('图标真好看')).not.toBeInTheDocument();
  const like = page.getByRole('button', { name: '点赞' });
  const tab = page.getByRole('tab', { name: '赞' });
  await tab.click();
  // Skips the label and the space: "赞 12" gives 12.
  const count = () => Number(tab.element().textContent!.slice(2));
  const before = count();
  await like.dblClick();
  await expect.element(like).toHaveAttribute('aria-pressed', 'true');
  // One more and not two or none: the double tap counts once, and the reload after the like
  // doesn't add it again.
  expect(count()).toBe(before + 1);
  expect(await sent('Circle/MyLike')).toEqual([{ RelationID: 'p20', ValidStatus: true }]);
});

test('an administrator deletes a post with a reason, its author without; a refusal leaves it there', async () => {
  const remove = page.getByRole('button', { name: '删除', exact: true }).first();
  await open({ id: 'p11' });
  await sees(/提醒一句/);
  await expect.element(remove).not.toBeInTheDocument();

  await signIn('guchengyuan', 'lanfeng-ceo');
  // The page is opened anew so that it loads with the rights of the administrator.
  globals.myActions.pop();
  globals.myActions.jump('dynamicDetails', { item: { id: 'p11' }, refreshCallback });
  await remove.click();
  // Confirmed without a reason, which must leave the question open; the count of one request
  // further down shows that nothing was sent here.
  await press('确定');
  await expect.element(text('请输入删除原因 ？').first()).toBeVisible();
  await page.getByPlaceholder('请输入删除原因 ？').fill('重复');
  await failNext('Circle/DeleteActive', { body: { state: false, message: '系统繁忙' } });
  await press('确定');
  await expect.poll(async () => (await sent('Circle/DeleteActive')).length).toBe(1);
  // After the refusal the page is still there, and the post can be deleted with another attempt.
  expect(scene()).toBe('dynamicDetails');
  await remove.click();
  await press('确定');
  await expect.poll(scene).toBe('start');
  // Both requests carry the reason although it was typed once, so the dialog kept it after the
  // refusal.
  expect(await sent('Circle/DeleteActive')).toEqual(
    Array(2).fill({ id: 'p11', isAdmin: true, Cause: '重复' }),
  );
  // The refused attempt isn't announced, only the one that the server accepted.
  expect(refreshCallback).toHaveBeenCalledTimes(1);
});
