import { globals } from '@app/services/globals';
import { perhapsSentText } from '@app/services/request/texts';
import { pickerScenes } from '@app/view/addressBook/picker/scenes';
import { businessControls } from '@phone/business/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import type { TravellerEntry } from '../pick/records';
import { travelApplicationScenes } from '../scenes';
import { domesticDraft } from '../trip/drafts';
import { newEntries } from '../trip/entries';
import { emptyTrip, type TripItem } from '../trip/trips';
import { type BusinessTripForm, bodyOf, problemOf, settledEntries } from './application';
import { _addCommonlyUsedTravelPersonnel } from './frequentTravellers';

const traveller = { id: 'a', code: 'a', name: '甲' } as TravellerEntry;
const outsider = { id: 'a', code: 1, name: '乙' } as TravellerEntry;
const city = (cnName: string) => ({ code: cnName, cnName });

const application = (
  changes: Partial<BusinessTripForm> = {},
  item: Partial<TripItem> = {},
): BusinessTripForm => {
  const trip = emptyTrip();
  return {
    ...newEntries({ id: 'a', displayName: '甲' }),
    businessTripStartTime: '2024-5-1',
    businessTripEndTime: '2024-5-3',
    costCenter: {
      code: 'CC1',
      organizationNodeName: '集团总部',
      corporationName: '集团',
      costCenter_ProjectCode: 'PJ1',
      costCenter_ProjectName: '项目',
    },
    trips: [
      {
        ...trip,
        item: {
          ...trip.item,
          startTime: '2024-5-1',
          employees: [traveller],
          startCity: city('杭州市'),
          endCity: city('北京市'),
          transportation: { code: 'rail', name: '高铁' },
          ...item,
        },
      },
    ],
    isforeign: false,
    businessTripReasonType: { name: '会议培训' },
    businessTripReason: '年会',
    circulateUser: [{ id: 'b', displayName: '丙' }],
    isExceedingStandard: 0,
    professionLineData: null,
    selectProfessionItem: null,
    selectApplyPeople: null,
    transportCosts: '',
    accommodationCosts: '',
    cateringCharges: '',
    otherCosts: '',
    ...changes,
  };
};

const border = '行程1 中出差城市包含港澳地区，请启用“是否去往港澳或包含外国籍人员”选项，并审核信息';
const toHongKong = { endCity: city('香港特别行政区') };

test.each<[string, Partial<BusinessTripForm>, Partial<TripItem>, string | undefined]>([
  ['complete', {}, {}, undefined],
  ['no date', { businessTripEndTime: '' }, {}, '请选择出差日期'],
  ['no cost centre', { costCenter: {} }, {}, '请选择成本中心'],
  [
    'a day outside',
    {},
    { startTime: '2024-5-4' },
    '行程1出发时间：请选择在 2024-5-1到2024-5-3 之间的开始时间',
  ],
  ['to Hong Kong', {}, toHongKong, border],
  ['to Hong Kong, not booked', { isCtrip: false }, toHongKong, undefined],
  ['without documents', { isforeign: true }, toHongKong, '行程1出行人员证件信息不完整，请补充后重新提交'],
  ['no company', { costCenter: { code: 'C', organizationNodeName: 'x' } }, {}, '所属记账公司不能为空！'],
  ['no reason', { businessTripReason: ' ' }, {}, '请输入出差事由'],
  ['nobody told', { circulateUser: [] }, {}, '请选择传阅人员'],
])('%s', (_, changes, item, problem) =>
  expect(problemOf(application(changes, item), [{ link: '成本中心负责人' }])?.text).toBe(problem),
);

test('somebody approves, and be it who the applicant chose', () => {
  expect(problemOf(application(), [])?.text).toBe('请选择审批人员');
  expect(problemOf(application({ selectApplyPeople: { id: 'd' } }))).toBeUndefined();
});

test('what others rule out goes, and costs are sent for people from outside alone', () => {
  const costs = { transportCosts: '12.5', otherCosts: '3' };
  const visit = { businessTripReasonType: { name: '参观、访问事务' }, isExceedingStandard: 1 as const };
  const send = (item: Partial<TripItem>, changes: Partial<BusinessTripForm> = {}) =>
    bodyOf(settledEntries(application({ ...costs, ...visit, ...changes }, item)), {
      org: { id: '1', orgnizationName: '', sideline: 0 },
      isPreviewed: true,
    });
  expect(send({ peerPeoples: [outsider] })).toMatchObject({
    transportCosts: 12.5,
    accommodationCosts: 0,
    isPeer: 1,
    peerPeopleNumber: 1,
    isExceedingStandard: 1,
    projectUnitCode: 'PJ1',
    costCenter: { code: 'CC1', organizationNodeName: '集团总部', corporationName: '集团' },
    ProjectApproverCode: null,
    employees: ['a'],
    isCtrip: 1,
  });
  const chosen = { isCtrip: false, isforeign: true, selectApplyPeople: { id: 'd' } };
  expect(send({ endCity: city('苏州市') }, chosen)).toMatchObject({
    ProjectApproverCode: 'd',
    transportCosts: 0,
    isPeer: 0,
    isExceedingStandard: 0,
    isforeign: 0,
  });
});

test('frequent travellers are counted, the most frequent first', () => {
  const known = [
    { id: 'a', count: 2, selected: false },
    { id: 'b', count: 2, selected: false },
  ];
  expect(
    _addCommonlyUsedTravelPersonnel(known, [{ id: 'c' }, { id: 'b' }]).map(
      ({ id, count }) => `${id}${count}`,
    ),
  ).toEqual(['b3', 'a2', 'c1']);
});

const scene = (key: string) => expect.poll(() => globals.myActions.currentScene).toBe(key);
const service = 'OfficeSpace/BusinessTripService/';
const asked = async (name: string) => (await serverLog(service + name)).length;

async function openForm() {
  await showScenes([...travelApplicationScenes, ...pickerScenes]);
  await sees('职能中心\\信息技术中心\\移动应用组');
  await page.getByRole('button', { name: '境内和港澳出差申请' }).click();
  await sees('韩东升');
}

test('there are rules for trips at home, and others for those abroad', async () => {
  await showScenes(travelApplicationScenes);
  await press('出差申请规则说明');
  await expect.poll(() => serverLog('travelApplicationDesc.html')).toHaveLength(1);
  await press('境外');
  await expect.poll(() => serverLog('travelApplicationDesc_Overseas.html')).toHaveLength(1);
});

test('the days and those who travel are chosen', async () => {
  await openForm();
  // Who is always told of a trip.
  await sees('罗一鸣,田雨桐');
  // The last day alone says nothing about the first.
  await press('返回日期');
  await press('今天');
  await press('结束');
  await press('开始');
  await scene('businessTripEdit');
  // First day, last day, and that of the first trip.
  await expect
    .poll(() => page.getByText(dayjs().format('YYYY-M-D'), { exact: true }).elements().length)
    .toBe(3);
  await press('内部出差人员');
  await press('我的部门');
  // The contacts on the tab before have him, too.
  await expect.poll(() => page.getByText('唐子昂', { exact: true }).elements().length).toBe(2);
  await press('唐子昂');
  await press('确定');
  await scene('businessTripEdit');
  await sees('唐子昂');
});

const zhouYu = { code: '10014', name: '周宇', realName: '周宇' };
const tangZiang = { code: '10016', name: '唐子昂', realName: '唐子昂' };

/** Opens an application that lacks nothing but what the changes take away; its trip is folded. */
async function openDraft(changes: Partial<BusinessTripForm>, item: Partial<TripItem> = {}) {
  await showScenes(travelApplicationScenes);
  await sees('职能中心\\信息技术中心\\移动应用组');
  const { trips, ...entries } = application(
    { group1: [zhouYu], costCenter: {}, ...changes },
    {
      employees: [{ ...traveller, ...zhouYu, id: zhouYu.code }],
      startCity: { code: 'C0001', cnName: '北京市' },
      endCity: { code: 'C0003', cnName: '上海市' },
      ...item,
    },
  );
  const draft = domesticDraft<BusinessTripForm>();
  draft.write({ ...entries, trips: [{ ...trips[0], isShow: false }] });
  await draft.read();
  await page.getByRole('button', { name: '境内和港澳出差申请' }).click();
}

test('a trip is put together', async () => {
  const { item } = emptyTrip();
  await clearServerLog();
  await openDraft({}, { ...item, startTime: '2024-5-1' });
  await sees('韩东升');
  await press('行程 1');
  await press('请选择出行人员');
  await sees('是否有外部人员');
  await press('周宇');
  await press('确定');
  await press('出发城市');
  await press('北京市');
  expect(await asked('GetTrafficTools2018')).toBe(0);
  await failNext(`${service}GetTrafficTools2018`, { status: 500 });
  await press('到达城市');
  await press('北京市');
  await sees('出发城市和到达城市不能为同一城市');
  await press('浙江省');
  await press('杭州市');
  await sees('行程1交通工具获取出现问题');
  await press('交通工具');
  await sees('高铁,二等座');
  expect(await asked('CheckLeve')).toBe(1);

  // What goes to another city is no longer wanted once the first one is back.
  await failNext(`${service}GetTrafficTools2018`, {
    isHeld: true,
    body: { state: true, data: [{ name: '轮船', berths: [{ name: '二等舱' }] }] },
  });
  await press('杭州市');
  await press('上海市');
  await expect.element(page.getByText('杭州市')).not.toBeInTheDocument();
  await press('上海市');
  await press('浙江省');
  await press('杭州市');
  await sees('高铁,二等座');
  await letGo();
  await sees('高铁,二等座');
});

test('an application is corrected, refused and sent', async () => {
  await clearServerLog();
  await openDraft({ group1: [zhouYu, tangZiang] });
  await sees('韩东升');
  await press('提交');
  await sees('您还没有把 唐子昂 添加到行程中');
  await press('确定');
  await press('出行人员');
  await sees('是否有外部人员');
  await press('唐子昂');
  await press('确定');
  await sees('周宇,唐子昂');
  await expect.poll(() => asked('GetTrafficTools2018')).toBe(2);
  await sees('高铁,二等座');

  await failNext(`${service}StartProcessByManuelMobile`, { body: { state: false, message: '预算已用完' } });
  await press('提交');
  await sees('预算已用完');
  // Nobody knows whether this one has arrived.
  await failNext(`${service}StartProcessByManuelMobile`, { status: 502, kind: 'page' });
  await press('提交');
  await sees('提交失败');
  await press('提交');
  await sees(perhapsSentText);
  await press('取消');
  expect(await asked('StartProcessByManuelMobile')).toBe(2);
  await page.getByRole('button', { name: '返回', exact: true }).last().click();
  await press('保留');
  await scene('newTravelApplication3');
  await page.getByRole('button', { name: '境内和港澳出差申请' }).click();
  await sees('韩东升');
  await press('提交');
  await press('确定');
  await sees('申请已提交审核');
  await scene('newTravelApplication3');
  expect(
    (await serverLog(`${service}StartProcessByManuelMobile`)).map(({ body }) => body.employees.length),
  ).toEqual([2, 2, 2]);

  // Who travels often is offered first the next time.
  expect(await globals.storageUtil.getValue('commonlyUsedTravelPersonnel')).toMatchObject([
    { displayName: '甲', count: 1 },
  ]);
  // The next application begins anew.
  await page.getByRole('button', { name: '境内和港澳出差申请' }).click();
  await sees('出发日期');
});

const bodies = async (name: string) => (await serverLog(service + name)).map(({ body }) => body);

test('what the applicant chooses decides who approves, and reaches the server', async () => {
  await clearServerLog();
  await openDraft({ group1: [zhouYu] }, { peerPeoples: [outsider] });
  await sees('韩东升');
  await press('会议培训');
  await press('参观、访问事务');
  await press('确定');
  await press('否');
  await press('是');
  await press('确定');
  businessControls.persons.answer([{ id: '10013', displayName: '蒋晓雯', objectType: 'Users' }]);
  await press('丙');
  await sees('蒋晓雯');
  await press('所属项目');
  await page.getByPlaceholder('请输入要查询的项目').fill('望潮府一期');
  await press('搜索');
  await page.getByText('住宅', { exact: true }).click();
  await press('项目管理');
  await press('设计管理');
  await page.getByLabelText('交通费').fill('120.5');
  await page.getByLabelText('杂费').fill('30');
  await press('提交');
  await sees('申请已提交审核');

  const role = { code: 'PJ0571-01-R2', professionalLineRoleName: '设计管理', projectCode: 'PJ0571-01' };
  const circulateUser = [{ id: '10013', displayName: '蒋晓雯' }];
  expect((await bodies('GetApproval')).at(-1)).toMatchObject({
    creatorID: '10014',
    orgID: '1041',
    costCenterCode: 'CC104101',
    isPeer: 1,
    employees: ['10014'],
    circulateUser,
    ProjectRole: role,
  });
  const [start, end] = [
    { code: 'C0001', cnName: '北京市' },
    { code: 'C0003', cnName: '上海市' },
  ];
  expect(await bodies('StartProcessByManuelMobile')).toEqual([
    {
      version: 1,
      creatorID: '10014',
      org: { id: '1041', orgnizationName: '职能中心\\信息技术中心\\移动应用组', sideline: 0 },
      businessTripStartTime: '2024-5-1',
      businessTripEndTime: '2024-5-3',
      businessTripReasonType: { code: '4', name: '参观、访问事务' },
      businessTripReason: '年会',
      isExceedingStandard: 1,
      circulateUser,
      employees: ['10014'],
      businessTripItineraryTransCollection: [
        {
          startTime: '2024-5-1',
          employees: [{ ...zhouYu, id: '10014' }],
          peerPeoples: [outsider],
          startCity: start,
          startCityW: start,
          endCity: end,
          endCityW: end,
          transportation: { code: 'rail', name: '高铁' },
          shippingSpace: { code: 'rail-1', name: '二等座' },
        },
      ],
      isCtrip: 1,
      isforeign: 0,
      costCenter: {
        name: '移动应用组管理费用',
        code: 'CC104101',
        corporationCode: '1000',
        corporationName: '岚峰集团股份有限公司',
        organizationNodeCode: '1041',
        organizationNodeName: '集团总部/信息技术中心/移动应用组',
      },
      projectUnitCode: 'PJ0571-01',
      projectUnitCodeCnName: '望潮府一期',
      ProjectRole: role,
      ProjectApproverCode: null,
      isPeer: 1,
      peerPeopleNumber: 1,
      transportCosts: 120.5,
      accommodationCosts: 0,
      cateringCharges: 0,
      otherCosts: 30,
    },
  ]);
});

test('another trip begins on a day of its own, within those of the application, and can go again', async () => {
  const [today, tomorrow] = [dayjs(), dayjs().add(1, 'day')];
  const day = today.format('YYYY-M-D');
  await openDraft({ businessTripStartTime: day, businessTripEndTime: day }, { startTime: day });
  await sees('韩东升');
  await press('添加行程');
  const choose = async (date: dayjs.Dayjs) => {
    await press('出发时间');
    await page.getByRole('button', { name: new RegExp(`^${date.format('YYYY年M月D日')}`) }).click();
  };
  await choose(tomorrow);
  await sees(`请选择时间${day}`);
  await press('确定');
  await sees('请选择出发时间');
  await choose(today);
  await expect.element(page.getByText('请选择出发时间')).not.toBeInTheDocument();
  await press('删除');
  await press('行程 1');
  await sees('上海市');
  await expect.element(page.getByText('行程 2')).not.toBeInTheDocument();
});

test('the form leads to what is missing, and asks again for approvers that did not come', async () => {
  await failNext(`${service}GetApproval`, { status: 500 });
  await openDraft({}, { startCity: { id: '', displayName: '' } });
  await sees('获取审批流程失败，请稍后重试');
  await press('确定');
  await press('提交');
  await sees('请选择 行程1 出发城市');
  await press('确定');
  await expect.element(page.getByRole('button', { name: '出发城市' })).toBeInViewport();
  await press('出发城市');
  await press('北京市');
  await sees('高铁,二等座');
  await press('提交');
  await sees('请选择审批人员');
  await press('确定');
  await sees('韩东升');
  await press('提交');
  await sees('申请已提交审核');
});

test('a project outlives the cost centre that comes after it', async () => {
  await failNext(`${service}InlandInit`, { isHeld: true });
  await showScenes(travelApplicationScenes);
  await press('职能中心\\信息技术中心\\移动应用组');
  await press(/\\望潮府项目部$/);
  await press('确定');
  await page.getByRole('button', { name: '境内和港澳出差申请' }).click();
  await press('所属项目');
  await page.getByPlaceholder('请输入要查询的项目').fill('望潮府一期');
  await press('搜索');
  await page.getByText('住宅', { exact: true }).click();
  await letGo();
  await sees('望潮府项目部管理费用');
  await sees('望潮府一期');
  await sees('项目管理');
});

test('a project goes with the cost centre that is chosen', async () => {
  const project = { costCenter_ProjectCode: 'PJ0571-01', costCenter_ProjectName: '望潮府一期' };
  await openDraft({ costCenter: project });
  await sees('项目管理');
  await press('成本中心');
  await page.getByPlaceholder('请输入要查询的成本中心').fill('移动应用组');
  await press('搜索');
  // The form below names its company, too.
  await page.getByRole('button', { name: /^移动应用组专项费用.*岚峰集团/ }).click();
  await scene('businessTripEdit');
  await sees('移动应用组专项费用');
  await sees('请选择项目');
  await sees('请选择专业线');
});

test('what was entered outlives a restart, until the user throws it away', async () => {
  await openForm();
  await press('请选择出行人员');
  await sees('是否有外部人员');
  await press('周宇');
  await openForm();
  await press('请选择出行人员');
  await expect.element(page.getByRole('checkbox', { name: '周宇' })).toBeChecked();
  await press('确定');
  await page.getByPlaceholder('请输入出差事由').fill('参加展会');
  await openForm();
  await expect.element(page.getByPlaceholder('请输入出差事由')).toHaveValue('参加展会');
  const leave = async (answer: string) => {
    await page.getByRole('button', { name: '返回', exact: true }).last().click();
    await sees('是否保留此次编辑？');
    await press(answer);
    await scene('newTravelApplication3');
    await page.getByRole('button', { name: '境内和港澳出差申请' }).click();
  };
  await leave('保留');
  await expect.element(page.getByPlaceholder('请输入出差事由')).toHaveValue('参加展会');
  await leave('不保留');
  await expect.element(page.getByPlaceholder('请输入出差事由')).toHaveValue('');
});
