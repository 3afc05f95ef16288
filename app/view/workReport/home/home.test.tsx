import { globals } from '@app/services/globals';
import { businessControls } from '@phone/business/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { Text } from 'react-native';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { listBody, type ReportFilterChoice } from '../reports';
import { homeScenes } from './scenes';

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();
const goBack = () => page.getByRole('button', { name: '返回' }).last().click();
const scene = () => globals.myActions.currentScene;

const choice: ReportFilterChoice = {
  start: '',
  end: '',
  template: [],
  send: [{ name: '贺兰' }],
  receive: [{ name: '韩东升' }],
  projectName: '云麓',
};
const stub = (key: string) => ({ key, component: async () => () => <Text>{key}</Text> });
const others = ['workScreening', 'reportTemplateList', 'investReportTimeline', 'chooseInvestProject'].map(
  stub,
);
const projects = 'GetInvestmentProjectInfoByUserCode';
const projectPath = `LandObtainedV2/V3/DomainExclusiveJoint/InvestmentFollowForPelvaro/${projects}`;

async function open(projectReply: Record<string, unknown> = { isSucceed: false }) {
  await failNext(projectPath, { times: 99, body: projectReply });
  await showScenes([...homeScenes, ...others]);
}

beforeEach(async () => {
  await clearFaults();
  await clearServerLog();
});

test.each([
  [false, undefined, { isSender: 0, start: '0001-01-01', end: '0001-01-01', send: [], receive: [] }],
  [false, { start: '2024-5-3', end: '2024-6-1' }, { start: '2024-5-3', send: ['贺兰'], receive: [] }],
  [true, {}, { isSender: 1, start: '0001-01-01', send: [], receive: ['韩东升'], projectName: undefined }],
  [true, { template: [{ name: '投资进度跟进填报' }] }, { projectName: '云麓' }],
])('sent %s, filtered by %o', (isSender, chosen, body) => {
  const asked = listBody(isSender, chosen && { ...choice, ...chosen }, 3);
  expect({ projectName: undefined, ...asked }).toMatchObject({ ...body, pageIndex: 3, pageSize: 10 });
});

test('whoever opens a report has read it, and can pass it on', async () => {
  await open();
  await sees('未阅读');
  await press(/回归测试通过/);
  await sees('明日工作计划');
  await press('更多');
  await press('转发该汇报');
  await press('发送');
  await sees('请选择转发人');

  const person = { objectType: '', departmentName: '移动应用组' };
  const persons = [
    { ...person, id: '10014', displayName: '周宇', tag: 'Convert' },
    { ...person, id: '10015', displayName: '林书瑶' },
  ];
  businessControls.persons.answer(persons);
  await press('选择转发人员');
  await sees('周宇、林书瑶');
  await failNext('WorkReport/WorkReportForward', { body: { state: false, message: '林书瑶已调离' } });
  await press('发送');
  await sees('林书瑶已调离');
  // It arrives, and the phone does not hear so.
  await failNext('WorkReport/WorkReportForward', { kind: 'lost' });
  await press('发送');
  await sees('保存失败');
  // Who has it does not get it once more with those who are added.
  businessControls.persons.answer([...persons, { ...person, id: '10016', displayName: '唐子昂' }]);
  await press('周宇、林书瑶');
  await sees('周宇、林书瑶、唐子昂');
  await failNext('WorkReport/WorkReportForward', { kind: 'lost' });
  await press('发送');
  await sees('保存失败');
  await press('发送');
  await expect.poll(scene).toBe('reportDetail');
  const both = ['10014', '10015'];
  expect((await serverLog('WorkReportForward')).map(({ body }) => body)).toEqual(
    [both, both, ['10016']].map((Receiver) => ({ code: 'helan-1', Receiver })),
  );

  await goBack();
  await sees('转发人：周宇');
  await press('我发送的');
  await sees('转发给：周宇、林书瑶');
});

test('a refused deletion keeps the report open, an accepted one takes it out of the list', async () => {
  await open();
  await press(/整理测试用例，补充离线/);
  await press('更多');
  await press('删除该汇报');
  await failNext('WorkReport/DeleWorkReport', { body: { state: false, message: '' } });
  await press('确定');
  await sees('删除失败');
  await press('删除该汇报');
  await press('确定');
  await expect.poll(scene).toBe('workReport');
  await expect.element(text(/整理测试用例，补充离线/)).not.toBeInTheDocument();

  // Nothing can be done with a report that is gone.
  globals.myActions.jump('reportDetail', { code: 'helan-2-gone' });
  await sees('汇报不存在或已删除');
  await expect.element(page.getByRole('button', { name: '更多' }).last()).toBeDisabled();
});

test('a report that could not be loaded is asked for again', async () => {
  await open();
  await failNext('WorkReport/GetWorkReportDetails', { status: 500 });
  await press(/工作台卡片全部接入/);
  await press('刷新');
  await sees('抄送人');
});

test('a report of which the server leaves out nearly everything is shown with the rest', async () => {
  const missing = ['senderName', 'receiverDetails', 'copyDetails', 'childList', 'mark', 'imageList'];
  const nothing = Object.fromEntries(missing.map((field) => [field, null]));
  const report = { ...nothing, code: 'R-1', title: '日报', createTime: '2026-03-05T08:00:00' };
  await failNext('WorkReport/GetWorkReportList', {
    times: 99,
    body: { state: true, data: { data: [report, { ...report, code: 'R-2', title: '投资进度跟进' }] } },
  });
  await open();
  await sees(/^投资进度跟进（2026/);
  await failNext('WorkReport/GetWorkReportDetails', { body: { state: true, data: report } });
  await page
    .getByText(/^日报（2026/)
    .first()
    .click();
  await sees('抄送人');
  expect(page.getByText('null').query()).toBeNull();
});

test('a filter holds although the unfiltered list arrives later; a failed list can be asked for again', async () => {
  await open();
  await sees(/唐子昂/);
  await clearServerLog();
  await failNext('WorkReport/GetWorkReportList', { isHeld: true });
  await press('我收到的');
  await press('筛选');
  globals.myActions.currentParams.screeningCall(choice);
  globals.myActions.pop();
  await expect.element(text(/唐子昂/)).not.toBeInTheDocument();
  await sees('发送人：贺兰');
  await clearFaults();
  await expect.poll(async () => (await serverLog('GetWorkReportList'))[0].status).toBe(200);
  expect(page.getByText('发送人：贺兰').elements().length).toBeGreaterThan(1);
  expect(page.getByText(/唐子昂/).query()).toBeNull();

  await failNext('WorkReport/GetWorkReportList', { times: 2, status: 500 });
  await press('筛选');
  expect(globals.myActions.currentParams.chooseData).toBe(choice);
  globals.myActions.currentParams.screeningCall({ ...choice, send: [] });
  globals.myActions.pop();
  await sees('网络开小差了，请稍后重试');
  await page.getByRole('button', { name: '刷新' }).first().click();
  await sees(/唐子昂/);
});

test('projects come first, for those who have some', async () => {
  const project = { projectCode: 'P-1', projectName: '云麓' };
  const reply = { isSucceed: true, authProjectList: [project], commonProjectList: [project] };
  await open(reply);
  await press('云麓');
  expect(globals.myActions.currentParams).toMatchObject({ project });
  globals.myActions.pop();
  expect(page.getByText('筛选').query()).toBeNull();

  await press('搜索');
  globals.myActions.currentParams.callback(project);
  await expect.poll(scene).toBe('investReportTimeline');
  globals.myActions.pop();
  await expect.poll(scene).toBe('workReport');

  await press('我发送的');
  await sees('筛选');
  await page.getByRole('button', { name: '写汇报' }).click();
  expect(globals.myActions.currentParams).toMatchObject({ isAuthorizedUser: false });
});

test('projects that come late move nobody away from a list', async () => {
  const project = { projectCode: 'P-1', projectName: '云麓' };
  await failNext(projectPath, { isHeld: true, body: { isSucceed: true, authProjectList: [project] } });
  await showScenes([...homeScenes, ...others]);
  expect(page.getByRole('tab').elements()).toEqual([]);
  await press('我发送的');
  await sees(/^接收人：/);
  await letGo();
  const tabs = () =>
    page
      .getByRole('tab')
      .elements()
      .map((tab) => [tab.textContent, tab.ariaSelected]);
  await expect.poll(tabs).toEqual([
    ['投资进度跟进', 'false'],
    ['我收到的', 'false'],
    ['我发送的', 'true'],
  ]);
  await sees(/^接收人：/);
});
