import { globals } from '@app/services/globals';
import { perhapsSentText } from '@app/services/request/texts';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, serverLog } from '@tests/server';
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { newReport, organizationOf, problemOf, subjectOf, titleOf } from './form/report';
import type { FaceProjectRecord, SealUseRecord } from './records';
import { signReportScenes } from './scenes';
import { answerOf, newSealUse, ticked } from './seal/sealUse';

test.each([
  ['扩容', '关于扩容的事项确认'],
  ['关于扩容的事项确认', '关于扩容的事项确认'],
  ['关于扩容', '关于扩容的事项确认'],
  [' ', ''],
])('the title of "%s" is "%s"', (typed, title) => {
  expect(titleOf(typed)).toBe(title);
  expect(subjectOf(title)).toBe(title && '扩容');
});

test('the main organisation stands in for one that nobody has chosen', () => {
  const posts = [
    { value: 'a', text: '甲', optionVal: '0' },
    { value: 'b', text: '乙', optionVal: 1 },
  ];
  const chosen = { ...newReport(), orgnizationCode: 'b', orgnizationName: '乙' };
  expect(organizationOf(newReport(), posts).value).toBe('a');
  expect(organizationOf(chosen, posts).value).toBe('b');
  expect(organizationOf(newReport(), posts.slice(1)).value).toBe('');
});

test('what is missing is named in the order of the form', () => {
  const report = { ...newReport(), title: 'a', content: 'b', decision: 'c' };
  const step = { activityName: '审核', approvalUser: [{ id: '1' }] };
  const seals = { sealNeeded: true, sealApplicationData: newSealUse() };
  const project = { businessOriented: true, businessOrientedData: {} as FaceProjectRecord };
  expect(
    [
      newReport(),
      { ...report, decision: '' },
      { ...report, ...seals },
      { ...report, ...project },
      report,
      { ...report, procedure: [step, { activityName: '审批', secondaryApproverUser: [{ id: '2' }] }] },
      { ...report, procedure: [step] },
    ].map(problemOf),
  ).toEqual([
    '标题不能为空',
    '决策事项不能为空',
    '发起印章时，附件不能为空',
    '项目/业务数据不完善',
    '审批流程不能为空',
    '审批人员不能为空',
    undefined,
  ]);
});

test('several seals are joined, with the company that they were found under', () => {
  const seal = (id: string, checked: boolean) => ({
    id,
    name: `名${id}`,
    displayName: `章${id}`,
    corporationCode: `c${id}`,
    corporationName: `司${id}`,
    checked,
  });
  const nodeList = [seal('1', true), seal('2', false), seal('3', true)];
  const company = { nodeData: { id: 'C', name: '', displayName: '公司' }, nodeList: [] };
  expect(ticked([{ nodeList }], true)).toMatchObject({
    id: '1;3',
    displayName: '名1;名3',
    corporationCode: 'c3',
  });
  expect(ticked([company, { nodeList }], false)).toMatchObject({
    displayName: '章1;章3',
    corporationCode: 'C',
  });
  expect(ticked([company, { nodeList: [seal('2', false)] }], false)).toBeUndefined();
  const before: SealUseRecord = { ...newSealUse(), singleSeal: false, sealMore_companySeal: false };
  expect(answerOf(newSealUse(), before).sealMore_companySeal).toBe(false);
});

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
const persons = (...names: string[]) =>
  businessControls.persons.answer(
    names.map((displayName) => ({ id: `id-${displayName}`, displayName, objectType: 'Users' })),
  );

async function openReport() {
  await showScenes([{ key: 'start', component: async () => () => null }, ...signReportScenes]);
  globals.myActions.jump('signReport');
  await sees('职能中心\\信息技术中心\\移动应用组');
}

beforeEach(async () => {
  phoneControls.reset();
  businessControls.reset();
  await openReport();
  await clearServerLog();
});

test('a report with two seals and a picture is saved, found again, and sent once', async () => {
  await field('标题').fill('服务器扩容');
  await field('主要内容').fill('增加两台服务器');
  await field('决策事项').fill('同意采购');
  await expect.element(field('标题')).toHaveValue('关于服务器扩容的事项确认');

  await page.getByRole('switch', { name: '是否发起印章用章' }).click();
  await press('多章');
  await press('保存');
  await sees('印章名称不能为空');
  await button(/^印章名称/).click();
  await page.getByPlaceholder('搜索印章').last().fill('置业');
  await page
    .getByPlaceholder('搜索印章')
    .last()
    .element()
    .dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  await press('杭州岚峰置业有限公司公司公章');
  await press('苏州岚峰置业有限公司公司公章');
  await press('确定');
  // Half a copy is none, and no fifteen.
  const copies = page.getByRole('textbox', { name: '用印份数' });
  await copies.fill('');
  await userEvent.type(copies, '1.5');
  await press('保存');
  await sees('杭州岚峰置业有限公司公司公章;苏州岚峰置业有限公司公司公章');

  phoneControls.album.answer(['IMG_20240516_092841.jpg']);
  await button('添加附件').click();
  await sees('IMG_20240516_092841.jpg');
  await press('选择常用审批');
  await page.getByPlaceholder('请输入搜索事项名称').fill('VI');
  await expect.element(page.getByText('预算外费用支出')).not.toBeInTheDocument();
  await press('VI 规范与品牌物料变更');
  await sees('品牌审核');
  // One that comes without its steps takes none away.
  await failNext('JobApplication/MobileAppService/GetSignQuoteOftenApprovaData', { body: { state: true } });
  await press('选择常用审批');
  await press('VI 规范与品牌物料变更');
  await sees('加载审批对象失败');
  await sees('品牌审核');
  await press('保存');
  await sees('保存成功');

  await openReport();
  await expect.element(field('标题')).toHaveValue('关于服务器扩容的事项确认');
  await sees('IMG_20240516_092841.jpg');
  await failNext('FileService/fileupload/UploadFile', { body: { IsComplated: false } });
  await press('发送');
  await sees('附件上传失败，请稍后再试');
  expect(await serverLog('StarteSignQuote')).toEqual([]);
  await failNext('JobApplication/MobileAppService/StarteSignQuote', { kind: 'cut' });
  await press('发送');
  await sees('发送失败');
  await openReport();
  await failNext('JobApplication/MobileAppService/StarteSignQuote', { isHeld: true });
  await press('发送');
  await sees(perhapsSentText);
  await press('确定');
  // The saved draft would be there again, and be sent twice.
  await button('返回').click();
  await sees('正在发送，请稍候');
  await clearFaults();
  await sees('发送成功');
  const [{ body }] = await serverLog('StarteSignQuote');
  expect(body).toEqual({
    creatorCode: '10014',
    createTime: dayjs().format('YYYY-MM-DD'),
    orgCode: '1041',
    title: '关于服务器扩容的事项确认',
    abstract: '增加两台服务器',
    exAbstract: '增加两台服务器',
    explain: '同意采购',
    Description: '',
    isSeal: true,
    alongSealOrMoreSeal: 'More',
    sealInfo: {
      singleSeal: false,
      stampNumber: 1,
      id: '2010-1;2020-1',
      displayName: '杭州岚峰置业有限公司公司公章;苏州岚峰置业有限公司公司公章',
      sealCategoryCode: '1',
      sealCategoryName: '公司公章',
      corporationCode: '2020',
      corporationName: '苏州岚峰置业有限公司',
      custodianUser: '',
      sealMore_companySeal: true,
    },
    files: [
      {
        filePath: expect.stringContaining('?filename='),
        fileName: expect.stringMatching(/\.jpg$/),
        fileExtension: 'jpg',
      },
    ],
    circulator: [],
    segmentList: [
      { name: '品牌审核', approver: ['10023'], secondaryApprover: [] },
      { name: '营销总监审批', approver: ['10020'], secondaryApprover: [] },
    ],
  });

  await openReport();
  await expect.element(field('标题')).toHaveValue('');
});

test('steps are named first and want their approvers before the next one', async () => {
  await button('添加环节').click();
  await press('确定');
  await sees('请填写环节名称');
  await press('取消');
  await button('添加环节').click();
  await page.getByPlaceholder('请输入环节名称').fill('部门审批');
  await press('确定');
  await button('添加环节').click();
  await expect.element(page.getByPlaceholder('请输入环节名称')).toHaveValue('部门审批');
  await press('取消');

  const add = page.getByRole('button', { name: '添加', exact: true });
  persons(...Array.from({ length: 14 }, (_, at) => `员工${at}`));
  await add.nth(1).click();
  await sees('审批人员超过上限');
  persons('韩东升', '冯雅琴');
  await add.nth(1).click();
  await button('删除冯雅琴').click();
  await sees('是否删除人员 冯雅琴 ？');
  await press('确定');
  await expect.element(page.getByText('冯雅琴')).not.toBeInTheDocument();

  persons('白露');
  await add.first().click();
  await sees('白露');

  await button('编辑部门审批').click();
  await page.getByPlaceholder('请输入环节名称').fill('部门会签');
  await press('确定');

  await field('标题').fill('a');
  await field('主要内容').fill('b');
  await field('决策事项').fill('c');
  await failNext('JobApplication/MobileAppService/StarteSignQuote', { status: 500 });
  await press('发送');
  await sees('发送失败');
  await press('发送');
  await sees(perhapsSentText);
  await press('确定');
  await sees('发送成功');
  const { body } = (await serverLog('StarteSignQuote')).at(-1)!;
  expect(body.circulator).toEqual(['id-白露']);
  expect(body.segmentList).toEqual([{ name: '部门会签', approver: ['id-韩东升'], secondaryApprover: [] }]);
});

test('a project is found by its city; its specialities are there again', async () => {
  await page.getByRole('switch', { name: '是否面向项目/业务' }).click();
  await button(/^涉及阶段/).click();
  await sees('请选择项目');
  await button(/^项目名称/).click();
  await button('组织 杭州公司').click();
  await press('苏州公司');
  await sees(/云栖里/);
  await press('项目');
  await press('城市');
  await page.getByPlaceholder('搜索').last().fill('苏州');
  await press('搜索');
  await press('开发项目名称：云栖里');
  expect((await serverLog('GetProjectInfo')).at(-1)!.query).toEqual({
    orgName: '苏州公司',
    cityName: '苏州',
  });

  await button(/^涉及阶段/).click();
  await press('方案设计');
  await press('保存');
  await sees('请先选择涉及专业');
  await button(/^涉及专业/).click();
  await press('财务预算专业');
  await press('确定');
  await press('保存');
  await button(/是否面向项目/).click();
  await button(/^涉及专业/).click();
  await press('建筑设计专业');
  await press('确定');
  await sees('建筑设计专业;财务预算专业;');
  await press('保存');

  for (const name of ['标题', '主要内容', '决策事项', '备注']) await field(name).fill(name);
  await press('选择常用审批');
  await press('预算外费用支出');
  await sees('财务审核');
  await press('发送');
  await sees('发送成功');
  expect((await serverLog('StarteSignQuote')).at(-1)!.body).toMatchObject({
    Description: '备注',
    isSeal: false,
    isProject: true,
    projectName: '云栖里',
    projectCode: 'PJ0512-01',
    meetingTypeName: '方案设计',
    meetingTypeCode: 'JD02',
    projectProfessionalLineName: '建筑设计专业;财务预算专业;',
    projectProfessionalLineCode: 'ZY01;ZY05;',
    segmentList: [
      { name: '部门负责人审批', approver: ['10012'], secondaryApprover: [] },
      { name: '财务审核', approver: ['10009', '10010'], secondaryApprover: ['10011'] },
      { name: '总裁审批', approver: ['10001'], secondaryApprover: [] },
    ],
  });
});

test('an empty list of stages opens no sheet, and is asked for again', async () => {
  const project = { projectName: '云栖里', projectCode: 'P1' };
  const call = 'JobApplication/MobileAppService/GetProjectMeetingTypeList';
  await failNext(call, { body: { state: true, data: [] } });
  globals.myActions.jump('faceProject', { businessOrientedData: project });
  await sees('云栖里');
  await failNext(call, { body: { state: true, data: [] } });
  await button(/^涉及阶段/).click();
  await sees('暂无数据');
  await button(/^涉及阶段/).click();
  await sees('方案设计');
});

test('who belongs nowhere cannot report; a failed request only asks again', async () => {
  const openWithout = async () => {
    await failNext('OfficeSpace/BusinessTripService/GetOrgByUserID', { status: 500 });
    globals.myActions.jump('signReport');
    await sees('请求失败');
  };
  globals.myActions.pop();
  await openWithout();
  for (const name of ['标题', '主要内容', '决策事项']) await field(name).fill(name);
  await press('选择常用审批');
  await press('预算外费用支出');
  await sees('财务审核');
  await press('发送');
  await sees('发送成功');
  expect((await serverLog('StarteSignQuote'))[0].body.orgCode).toBe('1041');

  await openWithout();
  await failNext('OfficeSpace/BusinessTripService/GetOrgByUserID', { body: { state: true, data: [] } });
  await button(/^所属业务组织/).click();
  await sees('您还没有所属组织，请联系客服');
  phoneControls.pressBack();
  await press('知道了');
  await expect.poll(() => globals.myActions.currentScene).toBe('start');
});
