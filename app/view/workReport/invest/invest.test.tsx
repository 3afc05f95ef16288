import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog, signIn } from '@tests/server';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { filterScenes } from '../filter/scenes';
import { homeScenes } from '../home/scenes';
import { isClosed, weekOf } from './progress';
import { investScenes } from './scenes';

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();
const scene = () => globals.myActions.currentScene;
const follow = 'LandObtainedV2/V3/DomainExclusiveJoint/InvestmentFollowForPelvaro';
const projectInfo = `${follow}/GetInvestmentProjectInfoByProjectCode`;
const update = `${follow}/UpdateProjectWeeklyReport`;
const dates = { key: 'selectCalendarDate', component: async () => () => <Text>日历</Text> };

beforeEach(async () => {
  await showScenes([
    { key: 'start', component: async () => () => null },
    ...homeScenes,
    ...investScenes,
    ...filterScenes,
    dates,
  ]);
  await signIn('guchengyuan', 'lanfeng-ceo');
  await clearServerLog();
});

test('weeks run from Monday to Sunday, and close on their Sunday', () => {
  const sunday = new Date(2026, 2, 8, 9);
  expect(weekOf(sunday)).toEqual({ weekStartDate: '2026-03-02', weekEndDate: '2026-03-08' });
  expect(isClosed(weekOf(sunday), sunday)).toBe(true);
  expect(isClosed(weekOf(sunday), new Date(2026, 2, 7, 23))).toBe(false);
});

test('an investment is followed: project, report, and once more after a refusal', async () => {
  globals.myActions.jump('workReport');
  await sees('常用项目');
  // They come too late for those who read a list by now.
  await page.getByRole('tab', { name: '投资进度跟进' }).click();
  await page.getByText('滨江云麓二期', { exact: true }).first().click();
  await sees('新成立项目');
  await press('投资进度跟进填报');
  await expect.element(page.getByText(/^顾承远，/)).toBeVisible();
  await press('发送');
  await sees('请输入现状判断');
  await page.getByPlaceholder('请输入现状判断').fill('规划已批复');
  await page.getByPlaceholder('请输入核心问题与工作计划').fill('准备上会');
  await failNext('WorkReport/WorkReportAdd', { body: { state: false, message: '接收人已离职' } });
  await press('发送');
  await sees('接收人已离职');
  expect(scene()).toBe('sendInvestReport');
  await page.getByRole('button', { name: '返回' }).last().click();
  await expect.poll(scene).toBe('investReportTimeline');
  await press('投资进度跟进填报');
  await expect.element(page.getByPlaceholder('请输入现状判断').last()).toHaveValue('规划已批复');
  await press('发送');
  await sees(/^投资进度跟进（/);
  const [first, second] = await serverLog('UpdateProjectWeeklyReport');
  expect([first.body.code, second.body]).toMatchObject([
    '',
    { code: expect.stringMatching(/^I-/), dataStageCode: '4' },
  ]);
  const told = (await serverLog('WorkReport/WorkReportAdd')).at(-1)!.body;
  expect(told).toMatchObject({ title: '投资进度跟进', investReportCode: second.body.code });
  expect(told.childList.map(({ content }: { content: string }) => content)).toEqual(
    expect.arrayContaining(['滨江云麓二期', '投资决策会', '规划已批复', '准备上会']),
  );
  await page.getByRole('button', { name: '返回' }).last().click();
  expect(scene()).toBe('investReportTimeline');
  await sees('现状判断： 规划已批复');
  globals.myActions.pop();
  await press('我发送的');
  await sees(/^投资进度跟进（/);
});

test('nothing is sent before the fixed receivers are known, nor taken for sent that was refused', async () => {
  const project = { projectCode: 'P-2034', projectName: '城西科创园 C 地块' };
  await failNext(projectInfo, { body: null });
  globals.myActions.jump('sendInvestReport', { project });
  await page.getByPlaceholder('请输入现状判断').fill('规划已批复');
  await page.getByPlaceholder('请输入核心问题与工作计划').fill('准备上会');
  await press('发送');
  await sees('正在加载项目信息，请稍候');
  await expect.element(page.getByText(/^顾承远，/)).toBeVisible();
  await failNext(update, { body: { code: 500 } });
  await press('发送');
  await sees('发送失败');
  await press('确定');
  // It arrives, and the phone does not hear so: the next try changes it.
  await failNext(update, { kind: 'lost' });
  await press('发送');
  await sees('发送失败');
  await press('确定');
  expect(await serverLog('WorkReport/WorkReportAdd')).toEqual([]);
  // So do its receivers, who hear of it once.
  await failNext('WorkReport/WorkReportAdd', { kind: 'lost' });
  await press('发送');
  await sees('保存失败');
  await press('发送');
  await sees(/^投资进度跟进（/);
  const reports = (await serverLog(update)).map(({ body }) => body);
  expect(reports.map(({ defaultAcceptUserList }) => defaultAcceptUserList.length > 0)).toEqual(
    Array(4).fill(true),
  );
  const own = expect.stringMatching(/^I-/);
  expect(reports.map(({ code }) => code)).toEqual(['', '', own, own]);
  const told = await serverLog('WorkReport/WorkReportAdd');
  expect(told.map(({ body }) => body.code)).toEqual([undefined, expect.stringMatching(/./)]);
});

test('what was begun is there again; its author changes a report in its week', async () => {
  const project = { projectCode: 'P-2034', projectName: '城西科创园 C 地块' };
  globals.myActions.jump('sendInvestReport', { project });
  await page.getByPlaceholder('请输入现状判断').fill('写到一半');
  globals.myActions.pop();
  await expect.element(page.getByPlaceholder('请输入现状判断')).not.toBeInTheDocument();
  globals.myActions.jump('sendInvestReport', { project });
  await expect.element(page.getByPlaceholder('请输入现状判断').last()).toHaveValue('写到一半');
  await page.getByPlaceholder('请输入核心问题与工作计划').last().fill('继续');
  await press('发送');
  await sees(/^投资进度跟进（/);
  const [{ body }] = await serverLog('UpdateProjectWeeklyReport');
  globals.myActions.pop();
  const [saved] = (await serverLog('WorkReport/WorkReportAdd')).map(({ body: told }) => told);
  globals.myActions.jump('investReport', { project, reportCode: saved.investReportCode, code: 'R-1' });
  await sees('修改');
  await press('修改');
  if (isClosed(body)) return sees('已过填报周次，不可修改');
  await page.getByPlaceholder('请输入现状判断').last().fill('写完了');
  await press('发送');
  await expect
    .poll(async () => (await serverLog('WorkReport/WorkReportAdd')).map(({ body: told }) => told.code))
    .toEqual([undefined, 'R-1']);
  await expect.poll(scene).toBe('investReport');
  await sees('写完了');
});

test('reports are looked for by who sent them, and sent to a mail address', async () => {
  globals.myActions.jump('workReport');
  // The projects come first once they are there.
  await sees('常用项目');
  await press('我收到的');
  await press('筛选');
  await sees('最近发送人');
  // Behind the templates.
  const sender = page.getByRole('checkbox').nth(6);
  const name = sender.element().textContent;
  await sender.click();
  await press('确定');
  const isFirstPage = ({ body }: { body: any }) => body.pageIndex === 1;
  await expect
    .poll(async () =>
      (await serverLog('GetWorkReportList'))
        .filter(isFirstPage)
        .slice(-2)
        .map(({ body }) => [body.isSender, body.send]),
    )
    .toEqual(
      expect.arrayContaining([
        [0, [name]],
        [1, []],
      ]),
    );

  await press('导出数据');
  await page.getByPlaceholder('请输入邮箱').fill('顾');
  await press('导出');
  await sees('请输入正确的邮箱地址');
  await page.getByPlaceholder('请输入邮箱').fill('guchengyuan@lanfeng.example');
  for (const [day, answer] of [
    [1, '最多可选择180天'],
    [2, '已导出至邮箱'],
  ] as const) {
    await page
      .getByRole('button', { name: /^\d{4}-/ })
      .first()
      .click();
    await sees('日历');
    globals.myActions.currentParams.onSelectedDate({ startDate: [2024, 1, day], endDate: [2024, 6, 30] });
    globals.myActions.pop();
    await press('导出');
    await sees(answer);
  }
  expect((await serverLog('ExportWorkReport')).map(({ body }) => body)).toEqual([
    {
      email: 'guchengyuan@lanfeng.example',
      start: '2024-1-2',
      end: '2024-6-30 23:59',
      template: ['日报', '周报', '月报', '开盘播报', '其他'],
      send: [],
      receive: [],
    },
  ]);
});
