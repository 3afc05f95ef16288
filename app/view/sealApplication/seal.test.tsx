/*
 * Checks the seal application from its small rules up to the whole way through the form in a
 * browser. The first tests call the functions for numerals, copies and missing fields directly.
 * The others open the scene against a test server, whose next answer can be made to fail, wait or
 * differ, and press what a user would press. Each test begins with an empty draft and a cleared
 * log, so that drafts and requests found later stem from the test itself.
 */
import { lineLabel } from '@app/components/sealForm/SealFormPage';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { perhapsSentText } from '@app/services/request/texts';
import { draftOf } from '@app/services/storage/draft';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { businessControls } from '@phone/business/controls';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearFaults, clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { chainProblem, copiesOf, newForm, problemOf, type SealUseForm } from './form/application';
import { sealApplicationScenes } from './scenes';
import { toChineseNumber } from './shared/chineseNumber';

/**
 * The last match is meant, as the same words can stand on the form and again in a sheet opened
 * over it.
 */
const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();
const row = (name: string) => page.getByRole('button', { name, exact: true }).last();
/**
 * Waits for the loading text to disappear, so that the next press meets the finished page.
 */
const isLoaded = () => expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
const CHAIN = 'GetSealApprovalCollection';

test('numbers in words', () => {
  // Zero gives an empty text, hence the leading space in the expected line. Ten is written 一十, a
  // gap of several zeros gives a single 零 as in 1001, and 10000 is past the range and gives 9999+.
  const numbers = [0, 1, 10, 11, 20, 101, 110, 1001, 1010, 2020, 9999, 10000];
  expect(numbers.map(toChineseNumber).join(' ')).toBe(
    ' 一 一十 一十一 二十 一百零一 一百一十 一千零一 一千零一十 二千零二十 九千九百九十九 9999+',
  );
});

// An empty field and "0" become 1 without a word, as they occur while typing. The other refused
// inputs become 1 with a message.
test.each([
  ['3', 3, undefined],
  ['', 1, undefined],
  ['0', 1, undefined],
  ['1.5', 1, '请检查您输入的数据是否为整数'],
  ['一', 1, '请检查内容是否为数字'],
  ['100', 1, '请检查范围是否正确'],
])('"%s" copies are %i', (typed, copies, problem) =>
  expect(copiesOf(typed)).toEqual(problem ? [copies, problem] : [copies]),
);

test('what is missing is named in the order of the form', () => {
  const step = (approvalUserName: string) => ({
    approvalID: '',
    approvalCnName: '部门负责人',
    approvalUserName,
    approvalUserID: '',
  });
  const form: SealUseForm = newForm();
  // The same object that the form holds, so filling it in below changes the form.
  const [document] = form.documents;
  const entries: Array<[missing: string, enter: () => unknown]> = [
    ['请选择申请人单位', () => (form.userOrg = { id: '1', orgnizationName: '总部' })],
    ['请选择印章名称', () => (form.seal = { id: '1', name: '章' })],
    ['请输入印章标题', () => (form.sealTitleParam = 'a')],
    ['请输入申请事由', () => (form.requestReason = 'b')],
    ['请输入主送单位', () => (form.principalReceiverUnit = 'c')],
    ['请输入 附件一 的附件名称', () => (document.fileName = '合同')],
    ['请上传 附件一 的附件', () => (document.attachmentsMobile[0].filePath = 'x')],
  ];
  // Each round expects the message for the first gap and then closes it, so the next round must
  // meet the following one. A check moved within problemOf breaks this.
  for (const [missing, enter] of entries) {
    expect(problemOf(form)).toBe(missing);
    enter();
  }
  // The fields are complete now, but the chain is still empty, and it is reported by its own
  // function.
  expect([problemOf(form), chainProblem(form)]).toEqual([undefined, '审批流未获取成功，请重选印章名称']);
  // The chain grows by a step each time, with the newest one lacking its name. The first and third
  // have fixed messages, the second is called by its approvalCnName.
  form.chain = [step('')];
  expect(chainProblem(form)).toBe('风控不能为空，请联系客服');
  form.chain = [step('甲'), step('')];
  expect(chainProblem(form)).toBe('请添加部门负责人');
  form.chain = [step('甲'), step('乙'), step('')];
  expect(chainProblem(form)).toBe('登记人员不能为空，请联系客服');
  // Line, role and addition together have 13 characters and are cut after the ninth. The 11
  // characters of 成本-成本经理（主责） are shown whole further down.
  expect(
    lineLabel({ code: '', roleCode: '', name: '工程', roleName: '土建总工程师', aroleName: '（协助）' }),
  ).toBe('工程-土建总工程师....');
});

beforeEach(async () => {
  phoneControls.reset();
  // The empty start scene gives the back key somewhere to go, and the tests can tell by it that
  // the form was left.
  await showScenes([{ key: 'start', component: async () => () => null }, ...sealApplicationScenes]);
  // Has to happen before the form opens, or it would offer the draft of the preceding test.
  await draftOf('sealUseForm').drop();
  globals.myActions.jump('useSealEdit');
  await clearServerLog();
});

/**
 * Filling the field does not start the search, Enter does. The event must bubble, since React
 * listens at the root and not at the field.
 */
async function searchSeal(name: string) {
  const field = page.getByPlaceholder('搜索印章');
  await field.fill(name);
  field.element().dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
}

test('the seal tree goes on where it was left, and begins anew when it was closed', async () => {
  // The organisation has to be there first; without one the seal row answers with a hint instead
  // of opening.
  await expect.element(page.getByText('集团总部').first()).toBeInTheDocument();
  await row('印章名称').click();
  await press('华东区域公司');
  await sees('杭州岚峰置业有限公司');
  phoneControls.pressBack();
  await expect.element(page.getByPlaceholder('搜索印章')).not.toBeInTheDocument();
  await row('印章名称').click();
  // Visible without pressing the region again: the back key hides the popup and keeps its place in
  // the tree.
  await sees('杭州岚峰置业有限公司');
  await row('关闭').click();
  await expect.element(page.getByPlaceholder('搜索印章')).not.toBeInTheDocument();
  await row('印章名称').click();
  // After closing with the button the tree starts at the top, so the region has to be opened
  // again.
  await press('华东区域公司');
  // A search that fails must not lose the place in the tree: the message appears and the path
  // still shows the region.
  await failNext('SealNew/SealStampService/GetSealList', { status: 500 });
  await searchSeal('望潮府');
  await sees('请求失败，请稍后再试');
  await sees('华东区域公司/');
});

test('documents are stamped: seal, project, pictures, approver, and one application', async () => {
  await expect.element(page.getByText('集团总部').first()).toBeInTheDocument();
  await row('印章名称').click();
  await press('华东区域公司');
  await press('杭州岚峰置业有限公司');
  await press('杭州岚峰置业有限公司合同章');
  // The type is never typed; it comes with the chosen seal.
  await expect.element(page.getByRole('textbox', { name: '印章类型' })).toHaveValue('合同章');
  await page.getByPlaceholder('请填写印章标题').fill('总包合同盖章');
  await page.getByPlaceholder('请填写申请事由').fill('签约');
  await page.getByPlaceholder('请填写主送单位').fill('建设单位');

  const toggle = () => page.getByRole('switch').click();
  const chooseProject = async () => {
    await row('项目').click();
    await page.getByPlaceholder('请输入要查询的项目').fill('岚汇天地');
    await press('搜索');
    await press('岚汇天地');
  };
  await toggle();
  // The stages of the project are held back, the project is switched off in the meantime, and the
  // answer is let go afterwards. It must not fill the line of a form that no longer has this
  // project.
  await failNext('SealNew/SealStampService/GetProjectStageByUser', { isHeld: true });
  await chooseProject();
  await toggle();
  await letGo();
  await toggle();
  // Nothing of a project that was taken out.
  await expect.element(page.getByPlaceholder('请选择专业线')).toBeVisible();
  // Whether the project has its person is asked for until it is known.
  await failNext('SealNew/SealStampService/GetProjectHavePerson', { status: 500 });
  // The person request fails this time, yet the single line is chosen by itself. The request at
  // the end shows that the person became known after all.
  await chooseProject();
  await expect.element(page.getByText('成本-成本经理（主责）').last()).toBeInTheDocument();

  // This one answer serves all the pictures added in this test.
  phoneControls.album.answer(['IMG_20240516_092841.jpg']);
  const addPicture = page.getByRole('button', { name: '添加图片' });
  // The add button turns blue once every document has a name and an uploaded picture, so its
  // colour also tells that the upload is over.
  const isComplete = () =>
    expect.element(page.getByText('添加附件')).toHaveStyle({ color: 'rgb(0, 128, 255)' });
  await page.getByPlaceholder('请输入附件名称').fill('总包合同');
  // From 1 to 2, to 3 and back to 2, the number expected in the request.
  for (const change of ['增加', '增加', '减少']) await row(change).click();
  await addPicture.click();
  await isComplete();
  await press('添加附件');
  await sees('附件二');
  await page.getByPlaceholder('请输入附件名称').last().fill('补充协议');
  const copies = page.getByLabelText('份数').last();
  // The document already counts 1 at "0" and 5 at "05", while the field must leave the text alone
  // until it loses the focus.
  await copies.fill('0');
  await userEvent.type(copies, '5');
  await expect.element(copies).toHaveValue('05');
  // The first way of its picture is broken off.
  await failNext('FileUploadService/api/upload', { isHeld: true });
  await addPicture.click();
  // The fields before it are filled, so the check gets as far as the document whose picture is
  // still on its way.
  await press('提交');
  await sees('图片正在上传，请稍候');
  await press('取消');
  // Without this the next upload would be held back as well.
  await clearFaults();
  await addPicture.click();
  await isComplete();
  await press('添加附件');
  await sees('附件三');
  await press('删除');
  await expect.element(page.getByText('附件三')).not.toBeInTheDocument();
  // Those who approve for one organisation do not for another.
  await failNext(`SealNew/SealStampService/${CHAIN}`, { body: { state: false, message: '审批流维护中' } });
  await row('申请人单位').click();
  await press('杭州公司');
  await sees('审批流维护中');
  await press('提交');
  // This dialog comes from a chain that has arrived, so submitting after the failed answer has led
  // to a new request. Confirming it opens the list of organisations.
  await sees('当前申请人单位没有配置业务组织审批人请重选申请人单位');
  await press('确定');
  await press('集团总部');
  await isLoaded();
  await press('提交');
  await sees('请添加部门负责人');
  // None of the refused attempts may have reached the server.
  expect(await serverLog('StartStampMobile')).toEqual([]);
  const person = { id: 'U-9', code: 'U-9', displayName: '韩东升', objectType: 'Users' };
  businessControls.persons.answer([person]);
  // Chosen, removed and chosen again, so that both ways through setApprover are used before
  // sending.
  await row('添加审批人').click();
  await row('删除审批人').click();
  await sees('请添加审批人员');
  await row('添加审批人').click();
  await sees('韩东升');

  // After such a failure nobody can tell whether the application has arrived.
  await failNext('SealNew/SealStampService/StartStampMobile', { status: 500 });
  await press('提交');
  await sees('请求失败，请稍后再试');
  // Whoever comes back to it later does not know either whether it has arrived.
  phoneControls.pressBack();
  await expect.poll(() => globals.myActions.currentScene).toBe('start');
  globals.myActions.jump('useSealEdit');
  // The draft has outlived leaving the page, and with it the doubt about the first attempt.
  await press('继续');
  await failNext('SealNew/SealStampService/StartStampMobile', {
    body: { isSuccess: false, execptionInfo: '该印章已停用' },
  });
  await press('提交');
  // The refusal concerns the second attempt and says nothing about the first, so the user is
  // warned of that before reading the server's reason.
  await sees(perhapsSentText);
  await press('确定');
  await sees('该印章已停用');
  await failNext('SealNew/SealStampService/StartStampMobile', { isHeld: true });
  await press('提交');
  // The form would be offered again, and sent twice.
  phoneControls.pressBack();
  await sees('正在提交，请稍候');
  expect(globals.myActions.currentScene).toBe('useSealEdit');
  await clearFaults();
  await sees('提交成功');
  expect(globals.myActions.currentScene).toBe('start');
  // A draft left behind after success would offer the sent application again.
  expect(await draftOf('sealUseForm').read()).toBeUndefined();
  // The last request is the one that succeeded; the failed attempts stand before it in the log.
  const { body } = (await serverLog('StartStampMobile')).at(-1)!;
  const { sealApprovalCollection: approvers, ...form } = body;
  // The whole object is compared, so a local picture list or a sending mark that went along would
  // fail the test.
  const material = (fileName: string, stampNumber: number) => ({
    key: expect.any(String),
    fileName,
    stampNumber,
    attachmentsMobile: [
      {
        fileName: 'IMG_20240516_092841.jpg',
        fileExtension: '.jpg',
        filePath: expect.stringContaining('parment='),
      },
    ],
  });
  expect(form).toEqual({
    isHaveProject: true,
    isHaveProjectPerson: true,
    projectCode: 'PJ0512-03',
    projectName: '岚汇天地',
    projectPeriod: 2,
    projectPeriodName: '施工阶段',
    projectRoleCode: 'CB01',
    projectRoleInfoName: '成本经理',
    projectRoleName: '（主责）',
    projectLineCode: 'CB',
    projectLineName: '成本',
    projectApplyUseCode: 'U-9',
    principalReceiverUnit: '建设单位',
    requestUserCode: '10014',
    requestReason: '签约',
    sealTitleParam: '总包合同盖章',
    sealCategoryCode: 2,
    corporationCode: '2010',
    corporationName: '杭州岚峰置业有限公司',
    sealName: '杭州岚峰置业有限公司合同章',
    sealCode: '2010-2',
    userOrg: { id: '10', orgnizationName: '集团总部', sideline: '0', fullPath: '岚峰集团/集团总部' },
    requestMaterialList: [material('总包合同', 2), material('补充协议', 5)],
  });
  // The chosen approver stands in the second place, and the names from the server around it are
  // unchanged.
  expect(approvers.map(({ approvalUserName }: any) => approvalUserName)).toEqual([
    '江若兰',
    '韩东升',
    '罗一鸣',
    '顾承远',
    '章建平',
  ]);
  // Asked again after each choice: seal, person of the project, line.
  expect((await serverLog(CHAIN)).at(-1)!.query).toEqual({
    requestID: '10014',
    sealCode: '2010-2',
    sealName: '杭州岚峰置业有限公司合同章',
    sealCategoryCode: '2',
    sealCategoryName: '合同章',
    userOrgId: '10',
    userOrgName: '集团总部',
    isHaveProject: 'true',
    isHaveProjectPerson: 'true',
    projectCode: 'PJ0512-03',
    projectRoleInfoName: '成本经理',
    projectRoleCode: 'CB01',
    projectPeriod: '2',
    projectLineCode: 'CB',
  });
});

test('a company without its principal is told of; what was begun is offered again', async () => {
  await expect.element(page.getByText('集团总部').first()).toBeInTheDocument();
  await row('申请人单位').click();
  await press('杭州公司');
  await page.getByRole('switch').click();
  // The project switch is refused as long as no seal is chosen.
  await sees('请先选择印章');
  await row('印章名称').click();
  await searchSeal('望潮府');
  await press('望潮府项目章');
  // For this organisation the chain comes without an approver in the principal's step; choosing
  // another one loads a new chain.
  await sees('当前申请人单位没有配置业务组织审批人请重选申请人单位');
  await press('确定');
  await press('集团总部');
  await page.getByPlaceholder('请填写申请事由').fill('盖章');

  // Showing the scenes anew stands for a restart: what was held by the page is gone, and just the
  // stored draft can bring the text back.
  await showScenes([{ key: 'start', component: async () => () => null }, ...sealApplicationScenes]);
  globals.myActions.jump('useSealEdit');
  await press('继续');
  await expect.element(page.getByPlaceholder('请填写申请事由')).toHaveValue('盖章');
  await sees('风控负责人');
});

test('a failed picture is marked until it is taken out; nobody hears of one who has left the form', async () => {
  await expect.element(page.getByText('集团总部').first()).toBeInTheDocument();
  phoneControls.album.answer(['IMG_20240516_092841.jpg']);
  const addPicture = page.getByRole('button', { name: '添加图片' });
  await page.getByPlaceholder('请输入附件名称').fill('总包合同');
  // The failure is told twice: by a passing message and by the cover that stays on the picture.
  // The file name remains beside it.
  await failNext('FileUploadService/api/upload', { status: 500 });
  await addPicture.click();
  await sees(texts.uploadFileError);
  await sees(texts.uploadError);
  await sees('IMG_20240516_092841.jpg');
  // Without an address the document is not done, so no further one can be added.
  await expect.element(page.getByRole('button', { name: '添加附件' })).toBeDisabled();
  await row('删除图片').click();
  await sees(texts.uploadFile);
  await expect.element(page.getByText(texts.uploadError)).not.toBeInTheDocument();

  // Slow enough for the form to be left while the picture is still on its way.
  await failNext('FileUploadService/api/upload', { delay: 1000 });
  await addPicture.click();
  await sees('取消');
  // Set up before leaving, so that a message caused by the unmounting itself would be noticed too.
  const told = vi.spyOn(services.utils, 'showMessage');
  globals.myActions.pop();
  await expect.element(page.getByPlaceholder('请输入附件名称')).not.toBeInTheDocument();
  expect(told).not.toHaveBeenCalled();
});
