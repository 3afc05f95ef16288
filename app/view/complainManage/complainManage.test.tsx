import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { deadlineColumns, firstDeadline, wireTime } from './assign/deadline';
import { complainManageScenes } from './scenes';

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();

test('deadlines', () => {
  const late = dayjs('2026-02-28 23:20');
  expect(firstDeadline(late)).toEqual(['2026年03月01日周日', '00时', '00分']);
  expect(wireTime(['2026年03月01日周日', '08时', '05分'])).toBe('2026-03-01 08:05');
  const [dates, hours, minutes] = deadlineColumns(late);
  expect([dates.length, hours.length, minutes.length]).toEqual([399, 24, 12]);
  expect(dates[199].label).toBe('2026年02月28日周六');
});

beforeEach(async () => {
  await showScenes([{ key: 'start', component: async () => () => null }, ...complainManageScenes]);
  await clearServerLog();
  globals.myActions.jump('cmList');
});

test('a task is added to a complaint, given to a colleague, and its work cancelled', async () => {
  await press(/^望潮府一期2幢402室/);
  await press('新增');
  await press('完成');
  await sees('请选择空间布局');
  await press('选择空间布局');
  await press('室内');
  await press('客厅');
  await press('厨房');
  await press('确定');
  await sees('客厅;厨房;');
  await press('选择问题描述');
  await sees('请先选择问题分类');
  await press('选择问题分类');
  await press('渗漏');
  await press('外墙渗漏');
  await press('选择问题描述');
  await press('窗边渗水');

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
  await press('完成');
  await sees('任务内容');
  const [, { body }] = await serverLog('UpdateProbelmTask');
  expect(Object.keys(body)).toHaveLength(14);
  expect(body).toMatchObject({ TaskCode: '', ComplainType: 0, ProblemCategoryFullName: '外墙渗漏' });
  expect(body.SpaceLayoutCollection.map(({ name }: { name: string }) => name)).toEqual(['客厅', '厨房']);

  await press('任务分配');
  await press('工程实施');
  await press('分配');
  await sees('需要选择派工的任务');
  await press('对客沟通');
  await page.getByLabelText('处理人员', { exact: true }).fill('罗一鸣');
  await press('分配');
  await sees('请选处理人员');
  await page.getByLabelText('处理人员', { exact: true }).click();
  await press('罗一鸣');
  await press('分配');
  await sees('共1个子流程,1个进行中子流程');
  await expect.element(page.getByText('编辑', { exact: true })).not.toBeInTheDocument();
  await page.getByRole('button', { name: '作废' }).click();
  await press('确定');
  await sees(/^已作废\/关闭\(\d{4}-\d\d-\d\d\)$/);
});

test('a complaint that is none is sent with its reason', async () => {
  await press(/^云栖里一期5幢/);
  await press('否');
  await press('发送');
  await sees('请输入无效说明原因');
  await page.getByLabelText('投诉无效说明').fill('重复来电');
  await press('发送');
  await sees('未处理');
  const [{ body }] = await serverLog('GeneralComplaintUnLineInfoPort/Send');
  expect(body).toMatchObject({ isValidComplaint: false, invalidExplain: '重复来电' });
  await expect.element(page.getByText(/^云栖里一期5幢/)).not.toBeInTheDocument();
});

test('the records of a commercial complaint open by their kinds', async () => {
  await press('滨江中心A座赵先生');
  await press('相关记录');
  await sees('沟通对象姓名:赵先生');
  await press('服务执行');
  await press(/^服务执行人:/);
  await sees('服务执行详情');
  await sees('处理依据.pdf');
  const [{ query }] = await serverLog('GetCommercialExecRecord');
  expect(query).toMatchObject({ Code: 'TS0004', SubProcessCode: 'TS0004-R2' });
});
