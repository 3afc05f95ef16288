import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { managementReportScenes } from './scenes';

const sees = (text: string | RegExp) => expect.element(page.getByText(text).last()).toBeVisible();
const button = (name: string | RegExp) => page.getByRole('button', { name });
const back = () => button('返回').last().click();
const queries = async (path: string) => (await serverLog(path)).map(({ query }) => query);
const scene = () => globals.myActions.currentScene;
const firstReport = () => page.getByText(/集团经营分析$/).first();

beforeEach(clearServerLog);

test('the list asks for the next page by the time of its last row, until one is not full', async () => {
  await showScenes(managementReportScenes);
  const last = () => page.getByText('已加载全部数据');
  await expect
    .poll(async () => {
      for (const row of page.getByText(/月/).elements().slice(-1)) row.scrollIntoView();
      return last().elements().length;
    })
    .toBe(1);
  const [first, ...others] = await queries('ManagementReport/GetList');
  expect([first, others.length]).toEqual([{}, 2]);
  for (const { date } of others) expect(date).toMatch(/^\d{4}-\d\d-\d\d \d\d:00:00$/);
});

test('a report is praised and commented, and both are seen on the way back', async () => {
  await showScenes(managementReportScenes);
  const praise = () => button(/^赞 \d+$/).first();
  const openReport = async (isPraised: boolean) => {
    await firstReport().click();
    await expect.element(praise()).toHaveAttribute('aria-pressed', `${isPraised}`);
    // The text has a height of its own as soon as it is drawn, and 赞 moves with it.
    const text = page.getByTitle('网页');
    await expect.poll(() => text.element().clientHeight).not.toBe(innerHeight - 100);
  };
  await openReport(false);
  await praise().click();
  await expect.element(praise()).toHaveAttribute('aria-label', '赞 1');

  await button('写评论').click();
  await button('提交').click();
  await sees('请输入评论');
  const text = 'a&b #1 +50%20';
  await page.getByPlaceholder('请输入评论...').fill(text);
  await failNext('ManagementReport/PublishComment', { body: { state: false, message: '评论已关闭' } });
  await button('提交').click();
  await sees('评论已关闭');
  await button('提交').dblClick();
  await expect.poll(scene).toBe('reportDetails');
  await sees(text);
  expect((await queries('PublishComment')).map(({ Content }) => Content)).toEqual([text, text]);

  await back();
  // The page that goes has the same button.
  await expect.element(praise()).not.toBeInTheDocument();
  await openReport(true);
  await praise().click();
  await expect.element(praise()).toHaveAttribute('aria-label', '赞 0');
  const praised = await queries('PraiseOfArticle');
  expect(praised.map(({ ArticleUrl }) => /list=managementReport&id=report-/.test(ArticleUrl))).toEqual([
    true,
    true,
  ]);
});

test('a report that does not come leaves the way back, and another try', async () => {
  await showScenes(managementReportScenes);
  await failNext('ManagementReport/GetContent', { kind: 'page' });
  await firstReport().click();
  await button('刷新').click();
  await sees('写评论');
  await back();
  await expect.poll(scene).toBe('managementReport');
});
