import { ComplainManageApi } from '@app/services/api/ComplainManageApi';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { perhapsSentText } from '@app/services/request/texts';
import { photoBrowserScenes } from '@app/view/photoBrowser/scenes';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { deadlineColumns, firstDeadline, wireTime } from './assign/deadline';
import { keyOf } from './complaints';
import {
  bodyOf,
  clearData,
  entriesIn,
  entriesOf,
  flatOf,
  isMadeOf,
  joinedNode,
  noEntries,
  problemOf,
} from './editors/task';
import { complainManageScenes } from './scenes';

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();

test('of a task that others have changed, too, only the own entries come back', () => {
  const remarked = (remark: string) => ({ 0: { ...noEntries, remark }, 1: noEntries, 2: noEntries });
  const newest = flatOf(1, { ...remarked(''), 2: { spaces: [], remark: '已派工' } });
  expect(entriesIn({ ...newest, '0 remark': '漏水' })).toEqual({
    taskType: 1,
    entries: { ...remarked('漏水'), 2: { spaces: [], remark: '已派工' } },
  });
});

test('deadlines', () => {
  const late = dayjs('2026-02-28 23:20');
  expect(firstDeadline(late)).toEqual(['2026年03月01日周日', '00时', '00分']);
  expect(wireTime(['2026年03月01日周日', '08时', '05分'])).toBe('2026-03-01 08:05');
  const [dates, hours, minutes] = deadlineColumns(late);
  expect([dates.length, hours.length, minutes.length]).toEqual([399, 24, 12]);
  expect(dates[199].label).toBe('2026年02月28日周六');
});

test.each([
  [
    'residential',
    0,
    '请选择空间布局',
    { ComplainType: 0, SpaceLayoutCollection: [{ name: '厨房', code: 'K' }] },
  ],
  ['residential', 1, '请选择问题分类', { ComplainType: 1, SpaceLayoutCollection: null }],
  ['notOnline', 2, '请选择空间布局', { ComplainType: 2, IsDispatch: true }],
  ['commercial', 0, '请选择问题分类', { ComplainType: '', SpaceLayoutCollection: [], IsDispatch: false }],
] as const)('a changed %s task of class %i', (variant, taskClass, problem, sent) => {
  expect(problemOf(variant, taskClass, entriesOf({}))).toBe(problem);
  const entries = entriesOf({
    problemCategoryCode: 'C',
    problemCategory: '渗漏',
    problemDescribeCode: 'D1,D2',
    problemDescribe: '窗边渗水;墙面返潮;',
    spaceLayoutCollection: [{ name: '厨房', code: 'K' }],
  });
  expect(problemOf(variant, taskClass, entries)).toBeUndefined();
  const task = { code: 'T1', complainType: taskClass + 1, isDispatch: true };
  const body = bodyOf({ variant, complaint: { code: 'TS1' }, task, taskClass, entries });
  expect(body).toMatchObject({
    TaskCode: 'T1',
    ProblemCategoryCode: 'C',
    ProblemDescribeCode: 'D1,D2',
    ...sent,
  });
  // Only a category that was picked here has its name sent.
  expect(body).not.toHaveProperty('ProblemCategoryFullName');
});

test('a changed task begins anew in another class', () => {
  const category = { code: 'C', name: '渗漏' };
  const quality = { spaces: [{ code: 'K', name: '厨房' }], category, description: category, remark: '雨后' };
  const entries = { 0: quality, 1: noEntries, 2: noEntries };
  const changed = clearData(entries, 1);
  expect(changed[0]).toEqual({ spaces: [], remark: '雨后' });
  const service = { ...noEntries, category };
  expect(clearData({ ...changed, 1: service }, 0)).toEqual(changed);
  const task = { code: 'T1', complainType: 1 };
  const saved = {
    variant: 'residential',
    complaint: { code: 'TS1' },
    taskClass: 1,
    entries: service,
  } as const;
  expect(bodyOf({ ...saved, task }).ProblemDescribeCode).toBeNull();
  expect(bodyOf(saved).ProblemDescribeCode).toBe('');
});

test('the same problem in another room is another task', () => {
  const taskIn = (name: string) => ({
    problemCategoryCode: 'C',
    spaceLayoutCollection: [{ code: name, name }],
  });
  const entries = entriesOf(taskIn('厨房'));
  const sent = bodyOf({ variant: 'notOnline', complaint: { code: 'TS1' }, taskClass: 2, entries });
  expect(['厨房', '主卧'].map((room) => isMadeOf(sent, taskIn(room)))).toEqual([true, false]);
});

test('several descriptions are one text and one code', () => {
  const nodes = [
    { code: 'D2', name: '墙面返潮' },
    { code: 'D1', name: '窗边渗水' },
  ];
  expect(joinedNode(nodes)).toEqual({ code: 'D2,D1', name: '墙面返潮;窗边渗水;' });
  expect(joinedNode([])).toBeUndefined();
});

const giveTo = async (name: string) => {
  await page.getByLabelText('处理人员', { exact: true }).fill(name);
  await press('分配');
  await sees('请选处理人员');
  await page.getByLabelText('处理人员', { exact: true }).click();
  await press(name);
  await press('分配');
};

async function openList() {
  await showScenes([
    { key: 'start', component: async () => () => null },
    ...complainManageScenes,
    ...photoBrowserScenes,
  ]);
  globals.myActions.jump('cmList');
}

beforeEach(async () => {
  await clearServerLog();
  await openList();
});

test('a task is added to a complaint, given to a colleague, and its work cancelled', async () => {
  await press(/^望潮府一期2幢402室/);
  await press('新增');
  await press('完成');
  await sees('请选择空间布局');
  await press('选择空间布局');
  await press('室内');
  await press('主卧');
  // One goes back and begins anew: what was opened below is no longer on the way.
  await page.getByRole('link', { name: '室内/' }).click();
  await press('室内');
  await expect.element(page.getByRole('link', { name: '主卧/' })).not.toBeInTheDocument();
  await press('客厅');
  await press('厨房');
  await press('确定');
  await sees('客厅;厨房;');
  await press('选择问题描述');
  await sees('请先选择问题分类');
  // One gives up waiting and asks again: the first answer holds up nothing.
  await failNext('ComplaintManage/GeneralComplaintInfoPort/GetResidenceProblemConfigureInfo', {
    delay: 15_000,
  });
  await press('选择问题分类');
  await sees('加载中...');
  phoneControls.pressBack();
  await press('选择问题分类');
  await press('渗漏');
  await press('外墙渗漏');
  await press('选择问题描述');
  await press('窗边渗水');
  await page.getByRole('textbox', { name: '备注' }).fill('雨后更重');

  // What was chosen under one class is not sent with another.
  await press('客户服务类');
  await press('完成');
  await sees('请选择问题分类');
  await press('产品质量类');
  await failNext('ComplaintManage/CommercialComplaintInfoPort/UpdateProbelmTask', {
    body: { state: false, message: '投诉单正在流转' },
  });
  await press('完成');
  await sees('投诉单正在流转');
  // The complaint has the task when its answer is lost, and gets no second one.
  await failNext('ComplaintManage/CommercialComplaintInfoPort/UpdateProbelmTask', { kind: 'lost' });
  await press('完成');
  await sees('请求失败，请重试');
  await press('完成');
  await sees('任务内容');
  const [, { body }, again] = await serverLog('UpdateProbelmTask');
  expect(again.body.TaskCode).toBeTruthy();
  expect(body).toEqual({
    Code: 'TS0002',
    JobNumber: expect.stringMatching(/^GD\d+$/),
    ProblemNo: 'WTTS0002',
    HouseType: 1,
    AgentCode: '10014',
    AgentName: '周宇',
    TaskCode: '',
    ComplainType: 0,
    ProblemCategoryCode: 'PQ2',
    ProblemDescribeCode: 'PQ3',
    Remarks: '雨后更重',
    ProblemCategoryFullName: '外墙渗漏',
    IsDispatch: false,
    SpaceLayoutCollection: [
      { name: '客厅', code: 'SP2' },
      { name: '厨房', code: 'SP7' },
    ],
  });
  for (const known of ['产品质量类', '客厅;厨房;', '外墙渗漏', '窗边渗水', '雨后更重']) await sees(known);

  await press('任务分配');
  await press('工程实施');
  await press('分配');
  await sees('需要选择派工的任务');
  await press('对客沟通');
  await failNext('ComplaintManage/CommercialComplaintInfoPort/TaskAllocation', { kind: 'lost' });
  await giveTo('罗一鸣');
  await sees('请求失败，请重试');
  // He has the task: with another deadline he would get it twice.
  const pickMinute = async (minute: string) => {
    await page.getByText('处理期限').first().click();
    await press(minute);
    await press('确定');
  };
  await pickMinute('05分');
  await press('分配');
  await sees(perhapsSentText);
  await press('取消');
  await pickMinute('00分');
  await press('分配');
  await sees('共1个子流程,1个进行中子流程');
  const day = dayjs().add(1, 'hour').format('YYYY-MM-DD');
  for (const known of ['罗一鸣', '进行中', '对客沟通', `处理期限:${day}`]) await sees(known);
  const complaint = { Code: 'TS0002', JobNumber: body.JobNumber, ProblemNo: 'WTTS0002', HouseType: 1 };
  const agent = { AgentCode: '10014', AgentName: '周宇' };
  const bodies = async (path: string) => (await serverLog(path)).map(({ body }) => body);
  expect(await bodies('TaskAllocation')).toEqual([
    {
      ...complaint,
      ...agent,
      TaskTypeCode: 0,
      AssignPersonnelCode: '10003',
      AssignCompletionTime: expect.stringMatching(`^${day} \\d\\d:00$`),
    },
  ]);
  await expect.element(page.getByText('编辑', { exact: true })).not.toBeInTheDocument();
  await page.getByRole('button', { name: '作废' }).click();
  await press('确定');
  await sees(/^已作废\/关闭\(\d{4}-\d\d-\d\d\)$/);
  await sees('共1个子流程,0个进行中子流程');
  expect(await bodies('ProcessCancel')).toEqual([
    { ...complaint, SubProcessCode: expect.any(String), TaskTypeCode: 0 },
  ]);
  await press('发送');
  await sees('未处理');
  await expect.element(page.getByText(/^望潮府一期2幢402室/)).not.toBeInTheDocument();
  expect(await bodies('CommercialComplaintInfoPort/Send')).toEqual([{ ...complaint, ...agent }]);
});

test('after a lost answer the own task is told from that of a colleague, and changed by what is corrected', async () => {
  const path = 'ComplaintManage/CommercialComplaintInfoPort/UpdateProbelmTask';
  const remark = page.getByRole('textbox', { name: '备注' });
  await press(/^望潮府一期3幢503室/);
  await press('新增');
  await press('客户服务类');
  await press('选择问题分类');
  await press('物业服务');
  await press('保洁不及时');
  await remark.fill('电梯厅有积水');
  const theirs = {
    ProblemNo: 'WTTS0003',
    ComplainType: 1,
    ProblemCategoryCode: 'PS2',
    Remarks: '楼道有杂物',
  };
  await ask({ url: ComplainManageApi.addTask, by: 'post', body: theirs });
  for (const kind of ['cut', 'lost'] as const) {
    await failNext(path, { kind });
    await press('完成');
    await sees('请求失败，请重试');
    await expect.element(text('请求失败，请重试')).not.toBeInTheDocument();
  }
  await remark.fill('电梯厅和大堂有积水');
  await press('完成');
  await sees('任务内容');
  await sees('楼道有杂物');
  await sees('电梯厅和大堂有积水');
  await expect.element(page.getByText('电梯厅有积水', { exact: true })).not.toBeInTheDocument();
});

test('a task is changed and deleted, and whoever is at work on a complaint is urged', async () => {
  await press(/^望潮府一期1幢301室/);
  await press('编辑');
  await page.getByRole('textbox', { name: '备注' }).fill('改到周六上门');
  await press('完成');
  await sees('改到周六上门');
  const [saved] = await serverLog('UpdateProbelmTask');
  expect(saved.body).toMatchObject({ TaskCode: 'TS0001-T1', ProblemDescribeCode: 'PQ3', IsDispatch: true });
  await press('删除');
  await press('确定');
  await sees('暂无内容');
  const complaint = { Code: 'TS0001', ProblemNo: 'WTTS0001', HouseType: 1 };
  const [deleted] = await serverLog('DeleteProblemTask');
  expect(deleted.body).toMatchObject({ ...complaint, TaskCode: 'TS0001-T1', ComplainType: 1 });

  globals.myActions.pop();
  await press('处理中');
  await press(/^望潮府一期9幢301室/);
  await failNext('ComplaintManage/GeneralComplaintInfoPort/ProcessRemind', { status: 500 });
  await press('催办');
  await press('确定');
  await sees('请求失败，请稍后重试');
  // No list tells whether somebody was urged.
  await press('催办');
  await press('确定');
  await sees(perhapsSentText);
  await press('确定');
  await sees('催办成功');
  const [urged] = await serverLog('ProcessRemind');
  expect(urged.body).toMatchObject({ Code: 'TS1001', SubProcessCode: 'TS1001-S1', TaskTypeCode: 1 });

  await failNext('ComplaintManage/GeneralComplaintInfoPort/ProcessCancel', { kind: 'lost' });
  await page.getByRole('button', { name: '作废' }).click();
  await press('确定');
  await sees(/^已作废\/关闭/);
});

test('a list without complaints says why', async () => {
  const path = 'ComplaintManage/GeneralComplaintInfoPort/GetCompalintManagementList';
  await sees(/^望潮府一期1幢301室/);
  await failNext(path, { body: { state: false, message: '无投诉处理权限' } });
  await press('处理中');
  await sees('无投诉处理权限');
  await failNext(path, { body: { state: true, data: {} } });
  await press('刷新');
  await sees('暂无内容');
});

test('the list goes on to its last complaint', async () => {
  const first = page.getByText(/^拟单人/);
  await expect.poll(() => first.elements().length).toBe(10);
  await expect
    .poll(() => {
      for (const each of document.querySelectorAll('*')) each.scrollTo(0, 99999);
      return page.getByText('已加载全部数据').elements().length;
    })
    .toBeGreaterThan(0);
  const asked = (await serverLog('GetCompalintManagementList')).map(
    ({ query }) => `${query.type} ${query.pageIndex}`,
  );
  expect(asked).toEqual(['0 1', '0 2', '0 3']);
});

test('a complaint that is none is sent with its reason', async () => {
  await press(/^云栖里一期5幢/);
  await press('否');
  await press('发送');
  await sees('请输入无效说明原因');
  await page.getByLabelText('投诉无效说明').fill('重复来电');
  const name = `complaintJudgement:${keyOf(globals.myActions.currentParams.itemData)}`;
  const kept = () => globals.storageUtil.getPersonalValue(name).catch(() => undefined);
  await expect.poll(kept).toMatchObject({ entries: { isValid: false, remarkContent: '重复来电' } });
  await press('发送');
  await sees('未处理');
  const [{ body }] = await serverLog('GeneralComplaintUnLineInfoPort/Send');
  expect(body).toMatchObject({ isValidComplaint: false, invalidExplain: '重复来电' });
  await expect.poll(kept).toBeUndefined();
  await expect.element(page.getByText(/^云栖里一期5幢/)).not.toBeInTheDocument();
});

test('a task whose answer was lost before the app came to its end is not there twice', async () => {
  const remark = page.getByRole('textbox', { name: '备注' });
  const open = async () => {
    await press('处理中');
    await press(/^云栖里一期13幢/);
    await press('新增');
  };
  await open();
  await press('客户服务类');
  await press('选择问题分类');
  await press('物业服务');
  await press('保洁不及时');
  await remark.fill('电梯厅有积水');
  await failNext('ComplaintManage/GeneralComplaintUnLineInfoPort/UpdateProbelmTask', { kind: 'lost' });
  await press('完成');
  await sees('请求失败，请重试');
  await openList();
  await open();
  await expect.element(remark).toHaveValue('');
  await page.getByRole('button', { name: '返回' }).last().click();
  await sees('电梯厅有积水');
  await press('删除');
  await press('确定');
  await expect.element(page.getByText('电梯厅有积水')).not.toBeInTheDocument();
});

test('the tasks of a project that is not online are given away together', async () => {
  await press('处理中');
  await press(/^云栖里一期13幢/);
  await press('任务分配');
  await press('工程实施');
  await giveTo('罗一鸣');
  await sees('共2个子流程,2个进行中子流程');
  const [{ body }] = await serverLog('GeneralComplaintUnLineInfoPort/TaskAllocation');
  expect(body.taskProblemList).toEqual([
    { code: 'TS1005', complainType: 0, isDispatch: true, taskCode: 'TS1005-T1' },
  ]);
  await page.getByRole('button', { name: '返回' }).click();
  await expect.element(page.getByRole('tab', { name: '未处理' })).toHaveAttribute('aria-selected', 'true');
});

test('what is known of a complaint can be read, also what was said to the customer', async () => {
  await sees('拟单人:客服中心 何静');
  await press(/^望潮府一期1幢301室/);
  await press('投诉信息');
  for (const known of ['望潮府一期1幢301室', '三天内给出处理方案，并告知完成时间。', '客服热线'])
    await sees(known);
  globals.myActions.pop();
  await press('相关记录');
  await press('陈女士');
  await sees('沟通记录详情');
  await sees('尽快上门');
});

test('the records of a commercial complaint open by their kinds, also when the server fails or refuses', async () => {
  const port = 'ComplaintManage/CommercialComplaintInfoPort';
  await failNext(`${port}/GetCommercialHandleInfoByComplaintCode`, {
    body: { state: false, message: '投诉单已流转' },
  });
  await press('滨江中心A座赵先生');
  await sees('投诉单已流转');
  await expect.element(page.getByText('发送', { exact: true })).not.toBeInTheDocument();
  await press('刷新');
  await press('相关记录');
  await sees('沟通对象姓名:');
  await press('服务执行');
  await failNext(`${port}/GetCommercialExecRecord`, { body: { state: false, message: '仅客服可查看' } });
  await press('服务执行人:');
  await sees('仅客服可查看');
  await sees('结果文件');
  await page.getByRole('button', { name: '返回' }).click();
  await clearServerLog();
  await failNext(`${port}/GetCommercialExecRecord`, { status: 500 });
  await press('服务执行人:');
  await press('刷新');
  await press('现场照片.jpg');
  await expect.poll(() => globals.myActions.currentScene).toBe('seePhotoBrowser');
  globals.myActions.pop();
  globals.accountInfo = { userName: 'zhouyu', password: '' };
  await press('处理依据.pdf');
  await expect.poll(() => serverLog('Workflow/rules.pdf')).toHaveLength(1);
  const [{ query }] = await serverLog('GetCommercialExecRecord');
  expect(query).toMatchObject({ Code: 'TS0004', SubProcessCode: 'TS0004-R2' });
});
