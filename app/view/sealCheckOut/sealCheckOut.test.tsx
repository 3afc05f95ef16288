import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { sealApplicationScenes } from '@app/view/sealApplication/scenes';
import { businessControls } from '@phone/business/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { isKeeperThere, type LendingForm, newLending, problemOf, withTimesToCome } from './lending';
import {
  type BorrowApprovalRecord,
  confirmedNode,
  countApprovers,
  isComplete,
  sentNodes,
  withoutApprover,
} from './nodes';
import { sealCheckOutScenes } from './scenes';

const text = (content: string | RegExp) => page.getByText(content, { exact: true }).last();
const sees = (content: string | RegExp) => expect.element(text(content)).toBeVisible();
const press = (content: string | RegExp) => text(content).click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();

const record = (name: string | null, more: Partial<BorrowApprovalRecord> = {}): BorrowApprovalRecord => ({
  approvalCnName: '会签',
  approvalID: 'A1',
  approvalUserName: name,
  approvalUserID: name && `id-${name}`,
  isCountersign: true,
  allowAdd: true,
  allowAlter: true,
  sort: 2,
  nameCanEdit: false,
  ...more,
});

test('nodes are counted, emptied and sent', () => {
  const pair = [record('甲'), record('乙')];
  expect(countApprovers([record(null), pair, [record(null)]])).toBe(3);
  const single = withoutApprover(pair, 0);
  expect(single).toMatchObject([{ approvalUserName: '乙', isCountersign: false }]);
  const nobody = withoutApprover(single, 0);
  expect([isComplete([single]), isComplete([nobody]), isComplete([])]).toEqual([true, false, true]);
  expect(sentNodes([pair, record('丙')])).toMatchObject([
    { approvalUserName: '甲;乙', approvalUserID: 'id-甲;id-乙', sort: 2, approvalID: 'A1' },
    { approvalUserName: '丙' },
  ]);
  expect(confirmedNode(pair, '新节点', true)).toMatchObject([
    { approvalCnName: '新节点', approvalID: '', nameCanEdit: true },
    { approvalID: '' },
  ]);
});

test('a return is later than its borrowing', () => {
  const form = {
    ...newLending(),
    userOrg: { id: '1', orgnizationName: '总部' },
    info: { code: 's', cnName: '章', categoryName: '' },
    printData: { approvalUserID: '1', approvalUserName: '甲' },
    planBorrowTime: '2026-03-05 17:00',
    planReturnTime: '2026-03-05 17:00',
  };
  expect(problemOf(form)).toBe('请核对时间');
  expect(problemOf({ ...form, planReturnTime: '2026-03-06 08:30' })).toBe('请填写借出原因');
});

test('seals leave and come back while their keeper is there', () => {
  const times = ['08:00', '08:30', '17:00', '17:30'].map((time) => isKeeperThere(`2026-03-05 ${time}`));
  expect(times).toEqual([false, true, true, false]);
});

test('a draft of an earlier day asks for times to come', () => {
  const today = newLending();
  const old = { ...today, planBorrowTime: '2020-03-05 09:00', planReturnTime: '2020-03-05 12:00' };
  expect(withTimesToCome(old)).toEqual(today);
  expect(withTimesToCome({ ...old, planReturnTime: '2999-01-01 09:00' })).toEqual({
    ...today,
    planReturnTime: '2999-01-01 09:00',
  });
  const later = { ...today, planBorrowTime: '2999-01-01 08:30' };
  expect(withTimesToCome(later)).toBe(later);
});

beforeEach(async () => {
  businessControls.reset();
  await showScenes([
    { key: 'start', component: async () => () => null },
    ...sealApplicationScenes,
    ...sealCheckOutScenes,
  ]);
  await draftOf('sealLendingForm').drop();
  await clearServerLog();
  globals.myActions.jump('sealCheckOut');
});

async function readRules() {
  await sees(/监印人全程在场/);
  await press('确定');
}

async function chooseSeal(beforeItsAnswer = async () => {}) {
  // No seal before the organisations are there. One of them is named like a level of the tree.
  await expect.element(page.getByText('申请人所属业务组织')).toBeInTheDocument();
  await button('印章名称').click();
  await button('集团总部').click();
  await button('岚峰集团股份有限公司').click();
  await button('岚峰集团股份有限公司合同章').click();
  await beforeItsAnswer();
  await sees('印章借出明细列表');
}

async function pick(row: string, option: string) {
  await press(row);
  await page.getByRole('radio', { name: option }).click();
  await press('确定');
}

async function chooseMonitor() {
  businessControls.persons.answer([{ id: 'u1', code: 'u1', displayName: '罗一鸣', objectType: 'Users' }]);
  await button('监印人').click();
}

test('a seal is lent out for a project', async () => {
  await readRules();
  await button('监印人').click();
  await sees('请选择印章名称');
  await failNext('SealNew/SealBorrowMobile/LoadSealInfo', { isHeld: true });
  await chooseSeal(async () => {
    await button('监印人').click();
    await sees('请等待印章信息加载完毕');
    await letGo();
  });
  await expect.element(page.getByRole('textbox', { name: '印章类型' })).toHaveValue('合同章');
  await expect.element(page.getByRole('textbox', { name: '印章保管人' })).toHaveValue('罗一鸣');
  await sees('许文静');
  await page.getByRole('switch').click();
  await button('项目').click();
  await page.getByPlaceholder('请输入要查询的项目').fill('岚汇天地');
  await press('搜索');
  await press('岚汇天地');
  await sees('成本-成本经理（主责）');
  await chooseMonitor();
  await pick('使用时长', '长期(超过24小时)');
  await sees('总裁审批');
  expect((await serverLog('LoadSealBorrowApprovers')).at(-1)!.body).toEqual({
    requestID: '10014',
    userOrgId: '10',
    useTime: '2',
    isHaveProject: true,
    projectCode: 'PJ0512-03',
    projectRoleInfoName: '成本经理',
    projectRoleCode: 'A1',
    projectPeriod: 2,
    professionalLineRoleCode: 'CB',
    monitoringPeopleID: 'u1',
    sealCode: '1000-2',
  });
  await page.getByLabelText('借出原因').fill('现场签约');
  await page.getByLabelText('主送单位').fill('建设单位');
  await press('提交');
  await sees('提交成功');
  const [{ body }] = await serverLog('StartUpSealBorrowProcess');
  const { sealApprovalCollection: nodes, ...form } = body;
  expect(form).toEqual({
    requestID: '10014',
    userOrgId: '10',
    userOrgName: '集团总部',
    useTimeCode: '2',
    planBorrowTime: expect.stringMatching(/^\d{4}-\d\d-\d\d 08:30$/),
    planReturnTime: expect.stringMatching(/^\d{4}-\d\d-\d\d 17:00$/),
    sealCode: '1000-2',
    sealName: '岚峰集团股份有限公司合同章',
    corporationCode: '1000',
    corporationName: '岚峰集团股份有限公司',
    sealCategoryCode: '2',
    sealCategoryName: '合同章',
    custodianUserID: '10003',
    monitoringPeopleID: 'u1',
    reason: '现场签约',
    mainOrg: '建设单位',
    isHaveProject: true,
    projectCode: 'PJ0512-03',
    projectName: '岚汇天地',
    projectRoleInfoCode: 'CB01',
    projectRoleInfoName: '成本经理',
    projectRoleCode: 'A1',
    projectRoleName: '（主责）',
    projectPeriod: 2,
    projectPeriodName: '施工阶段',
    professionalLineRoleCode: 'CB',
    professionalLineRoleName: '成本',
  });
  expect(nodes.map((node: BorrowApprovalRecord) => node.approvalUserName)).toEqual([
    '韩东升',
    '江若兰;郑国栋',
    '顾承远',
    '罗一鸣',
  ]);

  await expect.element(button('提交')).not.toBeInTheDocument();
  globals.myActions.jump('sealCheckOut');
  await readRules();
  await chooseSeal();
  await sees(body.planReturnTime);
});

test('nobody approves a lending who was asked for with another monitor', async () => {
  await readRules();
  await chooseSeal();
  await pick('申请人所属业务组织', '杭州公司');
  await failNext('SealNew/SealBorrowMobile/LoadSealBorrowApprovers', { status: 500 });
  await chooseMonitor();
  await sees('罗一鸣');
  await page.getByLabelText('借出原因').fill('现场签约');
  await page.getByLabelText('主送单位').fill('建设单位');
  await press('提交');
  await sees('请等待审批人加载完毕');
  await expect
    .poll(async () =>
      (await serverLog('LoadSealBorrowApprovers')).map(({ status, body }) => [
        status,
        body.monitoringPeopleID,
      ]),
    )
    .toEqual([
      [200, undefined],
      [500, 'u1'],
      [200, 'u1'],
    ]);
  expect(await serverLog('StartUpSealBorrowProcess')).toEqual([]);
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
  await press('提交');
  const sent = async () => (await serverLog('StartUpSealBorrowProcess')).map(({ body }) => body);
  await expect.poll(sent).toHaveLength(1);
  expect((await sent())[0]).toMatchObject({
    userOrgId: '201',
    userOrgName: '杭州公司',
    useTimeCode: '1',
    isHaveProject: false,
    projectCode: false,
    projectName: false,
    projectPeriod: 0,
  });
  expect((await serverLog('LoadApproverCount')).at(-1)!.body).toEqual({ userOrgId: '201' });
});

test('a return before the borrowing is told of, and put right', async () => {
  await readRules();
  await chooseSeal();
  await chooseMonitor();
  const nextYear = new Date().getFullYear() + 1;
  const putOff = async (time: string) => {
    await button(time).click();
    await page.getByRole('radio', { name: `${nextYear}年` }).click();
    await press('确定');
  };
  await putOff('预计借出时间');
  await press('提交');
  await sees('请核对时间');
  await putOff('预计归还时间');
  await press('提交');
  await sees('请填写借出原因');
});

test('the applicant adds a node, names it, and takes out others and their approvers', async () => {
  await readRules();
  await chooseSeal();
  const people = ['白露', '贺兰'].map((name) => ({ id: name, code: name, displayName: name }));
  businessControls.persons.answer(people.map((person) => ({ ...person, objectType: 'Users' })));
  const addNode = async (name: string) => {
    await button('在部门负责人后添加节点').click();
    await press('确定');
    await sees('添加的节点没有选中人员');
    await button('选择审批人').click();
    await sees('白露');
    await page.getByLabelText('节点名称').fill(name);
    await press('确定');
    await expect.element(button(`删除${name}`)).toBeVisible();
  };
  await addNode('多余的');
  await addNode('项目会签');
  await button('删除多余的').click();
  await button('删除韩东升').click();
  await sees('请添加审批人员');
  await button('删除江若兰').click();
  const { nodes } = (await draftOf<LendingForm>('sealLendingForm').read())!;
  const own = { approvalCnName: '项目会签', approvalID: '', isCountersign: true, nameCanEdit: true };
  expect(nodes).toMatchObject([
    { approvalCnName: '部门负责人', approvalUserName: null, approvalUserID: null },
    people.map(({ id, displayName }) => ({ ...own, approvalUserName: displayName, approvalUserID: id })),
    [{ approvalUserName: '郑国栋', isCountersign: false }],
    { approvalUserName: '罗一鸣' },
  ]);
});

test('beyond the limit nobody is added, but a node can still be changed', async () => {
  globals.myActions.pop();
  await failNext('SealNew/SealBorrowMobile/LoadApproverCount', { body: { state: true, data: 3 } });
  globals.myActions.jump('sealCheckOut');
  await readRules();
  await chooseSeal();
  await button('修改法务会签').click();
  await press('是会签流程');
  await press('确定');
  await expect.element(page.getByText('修改活动节点')).not.toBeInTheDocument();

  // A node whose approvers are replaced stays the same one, also when nobody was picked for a while.
  await button('修改法务会签').click();
  businessControls.persons.answer([]);
  await button('选择审批人').click();
  await expect.element(button('移除江若兰')).not.toBeInTheDocument();
  businessControls.persons.answer([{ id: 'p', code: 'p', displayName: '白露', objectType: 'Users' }]);
  await button('选择审批人').click();
  await sees('白露');
  await press('确定');
  await expect.element(page.getByText('修改活动节点')).not.toBeInTheDocument();
  const { nodes } = (await draftOf<LendingForm>('sealLendingForm').read())!;
  expect(nodes[1]).toMatchObject([{ approvalUserName: '白露', approvalID: 'JIA' }]);

  await button('在部门负责人后添加节点').click();
  await button('选择审批人').click();
  await sees('白露');
  await press('确定');
  await sees('审批人人数不能超过4');
});

test('what was begun is offered again, also when the rules do not come and the organisations are late', async () => {
  await press('确定');
  draftOf('sealLendingForm').write({ ...newLending(), reason: '现场签约', businessOrgId: '201' });
  await failNext('SealNew/SealBorrowMobile/LoadTipInfo', { status: 500 });
  await failNext('SealNew/SealStampService/GetOrgByUserID', { delay: 2500 });
  await showScenes([{ key: 'start', component: async () => () => null }, ...sealCheckOutScenes]);
  globals.myActions.jump('sealCheckOut');
  await press('继续');
  await expect.element(page.getByLabelText('借出原因')).toHaveValue('现场签约');
  await expect.element(page.getByText('杭州公司').last()).toBeInTheDocument();

  globals.myActions.pop();
  globals.myActions.jump('sealCheckOut');
  await readRules();
  await press('放弃');
  await expect.poll(() => draftOf('sealLendingForm').read()).toBeUndefined();
  await expect.element(page.getByLabelText('借出原因')).toHaveValue('');
});

test('terms that did not come are asked for again with the row', async () => {
  globals.myActions.pop();
  await failNext('SealNew/SealBorrowMobile/LoadUseTimeList', { status: 500 });
  globals.myActions.jump('sealCheckOut');
  await readRules();
  await pick('使用时长', '长期(超过24小时)');
  await sees('长期(超过24小时)');
});
