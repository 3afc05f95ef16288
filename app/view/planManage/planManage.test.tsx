import type { PlanNode } from '@app/components/planNodes';
import { globals } from '@app/services/globals';
import { perhapsSentText } from '@app/services/request/texts';
import { dateText } from '@app/services/tools/days';
import { specificPlanManageScenes } from '@app/view/specificPlanManage/scenes';
import { showScenes } from '@tests/scenes';
import { failNext, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { buildingRange, delayText, markOf } from './nodes';
import { planManageScenes } from './scenes';

const text = (wanted: string | RegExp) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string | RegExp) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string | RegExp) => text(wanted).click();

const today = dayjs().format('YYYY-MM-DDT00:00:00');
const yesterday = dayjs().subtract(1, 'day').format('YYYY-MM-DDT00:00:00');

test.each<[PlanNode, string | undefined]>([
  [{ taskStatus: 0, endTime: yesterday }, '未开始'],
  [{ taskStatus: 1, endTime: today }, '正常进行中'],
  [{ taskStatus: 1, endTime: yesterday }, '延迟进行中'],
  [{ taskStatus: 2, endTime: '2024-05-01T08:00:00', realEndTime: '2024-05-01T09:00:00' }, '按时完成'],
  [{ taskStatus: 2, endTime: '2024-05-01T23:00:00', realEndTime: '2024-05-02T00:00:00' }, '延迟完成'],
  [{ taskStatus: 9 }, '预计延期'],
  [{ taskStatus: 5 }, undefined],
])('%o stands as %s', (node, mark) => expect(markOf(node)?.title).toBe(mark));

test.each([
  ['2024-05-01T08:00:00', '2024-05-01T08:00:00', '已完成'],
  ['2024-05-01T08:00:00', '2024-05-01T09:00:00', '延期1天'],
  ['2024-05-01T00:00:00', '2024-05-04T00:00:00', '延期3天'],
])('planned for %s and done at %s: %s', (endTime, realEndTime, told) =>
  expect(delayText({ endTime, realEndTime })).toBe(told),
);

test.each([
  ['1#,2#,3#', [1, 2, 3], '全部楼栋'],
  ['1#,2#,3#', [1, 2, 3, 4], '1#,2#,3#'],
  ['', [1], '全部楼栋'],
  ['1#', undefined, '1#'],
])('buildings "%s" of %o: %s', (names, all, range) =>
  expect(buildingRange({ externalData: { building: { text: names } } }, all)).toBe(range),
);

const report = 'PlanManage/startCommonTask/ISubmissionFeedBackInformation';

async function openPlans() {
  await showScenes([
    { key: 'work', component: async () => () => null },
    ...specificPlanManageScenes,
    ...planManageScenes,
  ]);
  globals.myActions.jump('newPMIndex', { data: { developmentPlan: true } });
}

test('milestones alone, no status at all, and a delay that is only taken from the next day on', async () => {
  await openPlans();
  const node = '消防联动调试';
  await sees(node);
  await press('级别');
  await press('里程碑');
  // The other filter waits until this one is gone.
  await press('状态');
  await expect.element(page.getByRole('radio', { name: '里程碑' })).not.toBeInTheDocument();
  await expect.element(text(node)).not.toBeInTheDocument();
  // The list lies behind the open filter.
  const lists = (wanted: string) => expect.element(text(wanted)).toBeInTheDocument();
  await lists('电梯安装与验收');
  const unfinished = ['未开始', '正常进行中', '延迟进行中', '预计延期'];
  for (const name of unfinished) await press(name);
  await lists('未找到与您筛选条件匹配的任务');
  for (const name of unfinished) await press(name);
  await press('级别');
  await press('全部');
  await press('级别');

  // Ends on the day that was planned, unless another one is chosen.
  await page.getByRole('button', { name: '反馈 给排水立管安装' }).click();
  await press('预计延期');
  await page.getByLabelText('情况说明').fill('管材到货延迟');
  await press('提交汇报');
  await sees('预计完成时间需大于计划完成时间');
  await press('预计完成时间');
  await page.getByRole('radio', { name: `${dayjs().year() + 2}年` }).click();
  await press('确定');
  await failNext(report, { body: { state: false, message: '计划已锁定' } });
  await press('提交汇报');
  await sees('计划已锁定');
  await failNext(report, { kind: 'lost' });
  await press('提交汇报');
  await sees('提交数据失败');
  await press('提交汇报');
  await sees(perhapsSentText);
  await press('确定');
  await sees('计划明细');
  const [, { body }] = await serverLog(report);
  expect(body).toMatchObject({ planCode: 'NR-2031', fBType: 1, description: '管材到货延迟', ResourceId: '' });
  // Midnight here, written as the moment that it is.
  expect(dateText(body.estimatedTimeOfCompletion, 'HH:mm:ss')).toBe('00:00:00');
  expect(body.estimatedTimeOfCompletion).toMatch(/Z$/);

  await press('给排水立管安装');
  await sees('管材到货延迟');
  await sees(dateText(body.estimatedTimeOfCompletion, 'YYYY.MM.DD'));
});

test('an expected delay that was kept is gone once the node is late', async () => {
  await openPlans();
  const report = (endTime: string) =>
    globals.myActions.jump('pMPlanFeedback', { propsData: { taskID: 'N1', taskStatus: 1, endTime } });
  report(today);
  await press('预计延期');
  await page.getByLabelText('情况说明').fill('管材到货延迟');
  await page.getByRole('button', { name: '返回' }).last().click();
  await press('保存');
  report(yesterday);
  await expect.element(page.getByLabelText('情况说明').last()).toHaveValue('管材到货延迟');
  await expect.element(page.getByRole('radio', { name: '已完成' }).last()).toBeChecked();
});

test('an answer without plans or nodes says so', async () => {
  await failNext('PlanManage/planDetail/GetProjectPlanDetail', { body: null });
  await openPlans();
  await sees('请求出现问题请下拉刷新');
  await failNext('PlanManage/myPlan/GetMyPlan', { body: null });
  await openPlans();
  await sees('数据错误，请稍后重试');
  await sees('系统错误');
});
