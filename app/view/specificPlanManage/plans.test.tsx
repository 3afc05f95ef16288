/*
 * Drives the plan scenes in a browser as a user would, against a test server whose next answers
 * can be made to fail, wait or break off. The helpers find things by their visible text or role,
 * and every test opens the home first with the tabs it needs. What was sent is checked in the
 * server's log, which is cleared beforehand so that only the requests of the steps under test are
 * counted.
 */
import { globals } from '@app/services/globals';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { specificPlanManageScenes } from './scenes';

/**
 * The same words can stand in the document more than once, for example in a chooser's title and in
 * its list; the last match is taken.
 */
const text = (wanted: string | RegExp) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string | RegExp) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string | RegExp) => text(wanted).click();
const goBack = () => page.getByRole('button', { name: '返回' }).last().click();

const reportOn = (task: string) => page.getByRole('button', { name: `反馈 ${task}`, exact: true }).last();
const uploads = 'PlanManage/startCommonTask/SaveHttpPostedFile';
const reports = 'PlanManage/startCommonTask/ISpecialFeedBackInformation';

/**
 * Renders nothing. It stands in for the neighbouring scenes, here the one below the home and the
 * one that the progress tab jumps to.
 */
const blank = (key: string) => ({ key, component: async () => () => null });

/** The home with some of its tabs. */
async function openPlans(data: Record<string, boolean>) {
  await showScenes([blank('work'), ...specificPlanManageScenes, blank('figureSchedule')]);
  globals.myActions.jump('newPMIndex', { data });
}

async function openSpecialPlans() {
  await openPlans({ specialPlan: true });
  // Waiting for a task proves that projects, plans and tasks have all been answered before a test
  // goes on.
  await sees('样板房软装进场');
}

test('a task of another plan is reported as done: a refused picture alone is sent again, then the report', async () => {
  await openSpecialPlans();
  await press('望潮府二期开盘专项计划');
  await press(/^望潮府二期工程建设/);
  const task = '给排水立管安装';
  await press(task);
  await sees('情况说明');
  const day = '\\d{4}-\\d\\d-\\d\\d';
  // The expected end is directly followed by the next label, as this task has no such date, nor a
  // real end; the planned dates are filled.
  expect(document.body.textContent).toMatch(
    new RegExp(`任务名称${task}计划开始时间${day}计划完成时间${day}预计完成时间实际完成时间主责人.+情况说明`),
  );
  await goBack();

  await reportOn(task).click();
  // Two checks stop the report one after the other: first the missing description, then, with that
  // filled in, the missing pictures.
  await press('已完成');
  await press('提交反馈');
  await sees('请将情况说明填写完整');
  await page.getByLabelText('情况说明').fill('立管试压合格');
  await press('提交反馈');
  await sees('请选择图片以供上传');
  phoneControls.album.answer([
    'IMG_20240516_092841.jpg',
    'IMG_20240516_171204.jpg',
    'IMG_20240318_101522.jpg',
  ]);
  await page.getByLabelText('添加图片').last().click();
  await sees('3/20');

  await clearServerLog();
  // Failures are used up in order: the first upload is only delayed, the second is refused and the
  // third goes through. Hence the marks 已上传, 未上传, 已上传 below.
  await failNext(uploads, { delay: 1 });
  await failNext(uploads, { body: { state: false, message: '磁盘已满' } });
  await press('提交反馈');
  await sees('有1张图片上传失败，是否重新上传？');
  expect(
    page
      .getByText(/^(已|未|等待)上传$/)
      .elements()
      .map(({ textContent }) => textContent),
  ).toEqual(['已上传', '未上传', '已上传']);
  await press('确定');
  // The way to report must go once the report is in. The row shows a status only when feedback is
  // not allowed, so 审批中 confirms the reloaded task.
  await expect.element(reportOn(task)).not.toBeInTheDocument();
  await sees('审批中');

  const sent = await serverLog(uploads);
  const [report, ...others] = await serverLog(reports);
  expect(others).toEqual([]);
  // Four uploads are the three of the first round and the refused one again. All carry the
  // ResourceId of the report, which ties the pictures to it.
  expect(sent.map(({ body }) => body.ResourceId)).toEqual(Array(4).fill(report.body.ResourceId));
  // A value for EstimatedTimeOfCompletion would fail here: a task reported as done is sent without
  // an expected end.
  expect(report.body).toEqual({
    PlanCode: 'SP-1002',
    PlanVersionStartTime: expect.stringMatching(/^\d{4}-/),
    TaskCode: 'SP-1002-12',
    PlanCategory: '2',
    FBType: 2,
    Description: '立管试压合格',
    RealStartTime: expect.stringMatching(/^\d{4}-/),
    ResourceId: expect.any(String),
  });

  await press(task);
  await sees('立管试压合格');
  await expect.element(page.getByRole('button', { name: '图片3' })).toBeVisible();
});

test('a report that the server refuses, or whose pictures stay behind, is there at the next opening', async () => {
  await openSpecialPlans();
  await clearServerLog();
  const late = '样板房软装进场';
  await reportOn(late).click();
  // This task is already running late, so `mayExpectDelay` turns the choice down with a message.
  await press('预计延期');
  await sees('当前任务状态为延迟进行中不可在反馈为预计延期');
  await page.getByLabelText('情况说明').fill('到货晚两天');
  // The server's own message must reach the user word for word, and the form must stay open for
  // another try.
  await failNext(reports, { body: { state: false, message: '计划已锁定' } });
  await press('提交反馈');
  await sees('计划已锁定');

  phoneControls.album.answer(['IMG_20240516_092841.jpg']);
  await page.getByLabelText('添加图片').last().click();
  await sees('1/20');
  await failNext(uploads, { kind: 'cut' });
  await press('提交反馈');
  await sees(/^有1张图片/);
  // Declining to send the picture again must also hold back the report; the picture stays marked
  // as not uploaded.
  await press('取消');
  await sees('未上传');
  await goBack();
  await press('保存');
  await reportOn(late).click();
  await sees('1/20');
  await expect.element(page.getByLabelText('情况说明').last()).toHaveValue('到货晚两天');
  // The one entry is the report that the server refused. The second try ended at its picture and
  // never got as far as a report.
  expect(await serverLog(reports)).toHaveLength(1);
});

test('only the plan that was chosen last shows its tasks, and a project without plans shows none', async () => {
  await openSpecialPlans();
  // The tasks of the next plan chosen are held back, so that their answer arrives after that of
  // the plan chosen later.
  await failNext('PlanManage/planDetail/GetSpecialPlanDetail', { isHeld: true });
  await press('望潮府二期开盘专项计划');
  await press('望潮府楼层施工计划');
  // In the title, once the list of plans is gone.
  await expect.poll(() => page.getByText('望潮府楼层施工计划', { exact: true }).elements()).toHaveLength(1);
  await press('望潮府楼层施工计划');
  await press(/^望潮府二期工程建设/);
  await sees('给排水立管安装');
  // The held answer now comes in late. It belongs to the plan that was left, so the tasks on show
  // must not change.
  await letGo();
  await sees('给排水立管安装');

  await press('状态');
  // None of these four states fits a task of the plan, so the filter leaves nothing and says so,
  // in other words than a plan without tasks.
  for (const name of ['未开始', '正常进行中', '延迟进行中', '预计延期']) await press(name);
  await press('状态');
  await sees('未找到与您筛选条件匹配的任务');

  await press('杭州-望潮府');
  // The new project has no plans: `showPlans` clears the plan, which empties the list and brings
  // back the prompt to choose one.
  await press('广州-岚汇中心');
  await sees('暂无任务');
  await sees('请选择计划名称');
});

test('the tab of the photo reports is a page of its own, which leads back to the tab before', async () => {
  await openPlans({ specialPlan: true, engineeringPlan: true, graphicProgress: true });
  const tab = (name: string) => page.getByRole('tab', { name }).last();
  await tab('工程节点').click();
  // The first by its number, not as the server sends them.
  await sees('望潮府二期工程节点');
  await sees('桩基工程施工');
  await press('状态');
  await press('按时完成');
  await press('延迟完成');
  await press('状态');
  await expect.element(text('桩基工程施工')).not.toBeInTheDocument();

  await tab('形象进度').click();
  await expect.poll(() => globals.myActions.currentScene).toBe('figureSchedule');
  // The callback travels in the parameters of the jump. The test takes it before `pop`, since
  // afterwards the current parameters are no longer those of that scene.
  const { resetTabView } = globals.myActions.currentParams;
  globals.myActions.pop();
  // The progress tab has number 2 and was reached from number 1, so the view must return to 工程节点.
  resetTabView();
  await expect.element(tab('工程节点')).toHaveAttribute('aria-selected', 'true');
});
