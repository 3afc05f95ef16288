import { globals } from '@app/services/globals';
import { tidyName } from '@app/services/tools/plainName';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, serverLog } from '@tests/server';
import { press, sees } from '@tests/user';
import { Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { withChoice } from './cost/costCenterHistory';
import { outsidersFrom, problemOf, tidyAmount } from './external/outsiders';
import type { CostCenterEntry, DocumentType } from './records';
import { pickScenes } from './scenes';
import { nameProblem } from './staff/names';

const paper = (name: string): DocumentType => ({ name, value: name });
const [idCard, passport, pass] = ['身份证', '护照', '港澳通行证'].map(paper);

const back = () => expect.poll(() => globals.myActions.currentScene).toBe('form');

const start = () =>
  showScenes([{ key: 'form', component: async () => () => <Text>出差申请</Text> }, ...pickScenes]);

beforeEach(async () => {
  await clearServerLog();
  await start();
  globals.businessTripInfo = {
    iCostCenter: [],
    userNews: [],
    businessTripReasonTypes: [],
    iDocumentTypes: [idCard, passport, pass],
  };
});

test.each([
  ['SurName', '欧阳', idCard, undefined],
  ['SurName', '欧阳A', idCard, '请输入中文'],
  ['GivenName', '〇', idCard, '请输入中文'],
  ['SurName', 'Ouyang', passport, undefined],
  ['SurName', 'Ou Yang', passport, '请输入英文'],
  ['GivenName', 'Mary Ann', passport, undefined],
  ['GivenName', 'Mary-Ann', passport, '请输入英文或空格'],
  ['GivenName', '小明Ming', null, undefined],
  ['GivenName', '小 明', null, '请输入中文或英文'],
] as const)('%s %s on %o: %s', (field, text, document, problem) =>
  expect(nameProblem(field, text, document)).toBe(problem),
);

test('the history counts by name and holds ten, the most frequent first', () => {
  const entry = (name: string, count: number) => ({ name, code: name, corporationName: '', count });
  const chosen = (name: string) => ({ name, code: 'new', corporationName: '' }) as CostCenterEntry;
  const ten = [...'ABCDEFGHIJ'].map((name, at) => entry(name, at ? 1 : 2));
  const names = (history: { name: string; count: number }[]) =>
    history.map(({ name, count }) => `${name}${count}`).join(' ');
  expect(names(withChoice(ten, chosen('N')))).toBe('A2 N1 B1 C1 D1 E1 F1 G1 H1 I1');
  const again = withChoice(ten, chosen('J'));
  expect(names(again)).toBe('A2 J2 B1 C1 D1 E1 F1 G1 H1 I1');
  expect(again[1].code).toBe('J');
  expect(names(withChoice([entry('own', 0)], chosen('N')))).toBe('N1 own0');
});

test('a cost centre is found after a failure, handed over whole and offered the next time', async () => {
  const callback = vi.fn();
  const open = () => globals.myActions.jump('costCenter', { organizationID: '1041', callback });
  open();
  await sees('暂无默认成本中心，请您手动搜索');
  await failNext('OfficeSpace/BusinessTripService/GetCostCenterByName', { status: 500 });
  await page.getByPlaceholder('请输入要查询的成本中心').fill('信息技术&');
  await press('搜索');
  await press('刷新');
  await sees('暂无内容');
  await page.getByPlaceholder('请输入要查询的成本中心').fill('信息技术');
  await press('搜索');
  await press('信息技术中心专项费用');
  await back();
  expect(callback.mock.calls).toEqual([
    [
      expect.objectContaining({
        organizationNodeName: '集团总部/信息技术中心',
        costCenter_ProjectName: '',
        costCenter_ProjectCode: '',
      }),
    ],
  ]);
  const asked = await serverLog('OfficeSpace/BusinessTripService/GetCostCenterByName');
  expect(asked.map(({ query }) => query.name)).toEqual(['信息技术&', '信息技术&', '信息技术']);

  // A known one is only searched for: it may have changed.
  open();
  await press('信息技术中心专项费用');
  await sees('岚峰集团股份有限公司');
  expect(callback).toHaveBeenCalledTimes(1);

  // What was found for another word does not stand there as found for this one.
  await failNext('OfficeSpace/BusinessTripService/GetCostCenterByName', {
    body: { state: true, data: null },
  });
  await page.getByPlaceholder('请输入要查询的成本中心').fill('没有');
  await press('搜索');
  await sees('暂无内容');
});

test('a project is chosen from the table of those found', async () => {
  const callback = vi.fn();
  globals.myActions.jump('project', { callback });
  const field = page.getByPlaceholder('请输入要查询的项目');
  await field.fill('没有');
  await press('搜索');
  await sees('暂无内容');
  await field.fill('云栖');
  await press('搜索');
  await sees('商业模式');
  await press('云栖里');
  await back();
  expect(callback).toHaveBeenCalledWith({
    costCenter_ProjectName: '云栖里',
    costCenter_ProjectCode: 'PJ0512-01',
  });
});

test('one day is handed over once, however often it is tapped', async () => {
  const onSelectedDate = vi.fn();
  const now = new Date();
  globals.myActions.jump('calendar', { onSelectedDate });
  const title = `${now.getFullYear()}年${now.getMonth() + 1}月`;
  const day = page.getByRole('button', { name: new RegExp(`^${title}12日`) });
  await expect.element(day).toBeVisible();
  const element = day.element() as HTMLElement;
  element.click();
  element.click();
  await back();
  expect(onSelectedDate.mock.calls).toEqual([[{ startDate: [now.getFullYear(), now.getMonth() + 1, 12] }]]);
});

const person = (code: string, name: string) => ({ code, name });
const byGrade = [
  { title: '8级及以上', data: [person('1', '韩东升'), person('2', '许文静')] },
  { title: '6-7级', data: [] },
  { title: '6级以下', data: [person('3', '周宇')] },
];
const names = (field: string) => page.getByLabelText(field, { exact: true });

test('colleagues of one grade travel under the names of their documents', async () => {
  const callback = vi.fn();
  const open = (theLastData?: object) =>
    globals.myActions.jump('selectTravelStaff', {
      isXieCheng: true,
      isForeign: true,
      data: { internal: byGrade },
      theLastData,
      callback,
    });
  open();
  await sees('国际及港澳台行程请使用护照或通行证上的姓名');
  await press('确定');
  await sees('请选择内部人员');
  await press('韩东升');
  await press('周宇');
  await sees('不同职级的人员请分别添加行程');
  await press('确定');
  await names('姓').fill('韩');
  await names('名').fill('Dong');
  await press('出行人员');
  await sees('请输入中文');
  await expect.element(names('名')).toHaveValue('');
  await names('名').fill('东升');
  // The phone ends the app meanwhile.
  await start();
  open();
  await expect.element(names('名')).toHaveValue('东升');
  await press('确定');
  await back();
  const [[choice]] = callback.mock.calls;
  expect(choice).toMatchObject({
    internal: [{ id: '1', name: '韩东升', SurName: '韩', GivenName: '东升', iDocumentType: idCard }],
    external: [],
    isForeign: true,
  });

  // Another script asks for other names; leaving by the arrow changes nothing.
  open(choice);
  await expect.element(names('名')).toHaveValue('东升');
  await press('证件类型');
  await press('护照');
  await press('确定');
  await expect.element(names('名')).toHaveValue('');
  await page.getByRole('button', { name: '返回' }).last().click();
  await back();
  expect(callback).toHaveBeenCalledTimes(1);
});

test('colleagues of several grades, chosen before grades mattered, are taken out; names need no known document', async () => {
  globals.businessTripInfo!.iDocumentTypes = [];
  const callback = vi.fn();
  const internal = ['1', '3'].map((code) => ({ code, id: code, name: '', SurName: '', GivenName: '' }));
  const params = { isXieCheng: true, isForeign: true, data: { internal: byGrade }, callback };
  globals.myActions.jump('selectTravelStaff', { ...params, theLastData: { internal, external: [] } });
  await press('周宇');
  expect(page.getByRole('checkbox', { checked: true }).elements().length).toBe(1);
  await names('姓').fill('韩');
  await names('名').fill('东升');
  await press('确定');
  await back();
  expect(callback.mock.lastCall![0].internal).toMatchObject([{ id: '1', SurName: '韩', GivenName: '东升' }]);
});

test('people from outside come with one colleague', async () => {
  const callback = vi.fn();
  globals.myActions.jump('selectTravelStaff', {
    isXieCheng: false,
    overseas: true,
    data: { internal: byGrade.flatMap(({ data }) => data) },
    callback,
  });
  await press('韩东升');
  await press('周宇');
  await page.getByRole('switch').click();
  await press('韩东升');
  await press('许文静');
  await names('姓').fill('王');
  await names('名').fill('小明');
  await page.getByLabelText('添加外部人员').click();
  // The new one has no names yet.
  await expect.element(page.getByRole('button', { name: '确定' })).toBeDisabled();
  await page.getByLabelText('删除外部人员').last().click();
  await page.getByLabelText('删除外部人员').click();
  await press('确定');
  await back();
  expect(callback.mock.calls).toEqual([
    [
      {
        internal: [expect.objectContaining({ id: '2', iDocumentType: null })],
        external: [expect.objectContaining({ id: '2', name: '王小明', iDocumentType: null })],
      },
    ],
  ]);
});

test.each([
  ['小 明 ', '小 明'],
  ['王①→明👨‍👩', '王明'],
  ['3️⃣张©三', '张三'],
  ['😀', ''],
])('the name "%s" becomes "%s"', (typed, name) => expect(tidyName(typed)).toBe(name));

test.each([
  ['1.2.3', '1.23'],
  ['1.234', '1.23'],
  ['1.005', '1.01'],
  ['a12.', '12.'],
])('the amount "%s" becomes "%s"', (typed, amount) => expect(tidyAmount(typed)).toBe(amount));

test.each([
  [{}, undefined],
  [{ trafficExpense: '1000000', foodExpense: '', hotelExpense: '0.5' }, undefined],
  [{ hotelExpense: '01', foodExpense: '12.' }, '餐饮费输入的费用格式不正确'],
  [{ foodExpense: '1000000.01', hotelExpense: '1000001' }, '住宿费不能超过1000000'],
  [{ foodExpense: '1000000.01' }, '餐费不能超过1000000'],
])('costs %o: %s', (costs, problem) => {
  const userList = [{ name: 'Mary-Ann', code: 1 }];
  const info = { trafficExpense: '', hotelExpense: '', foodExpense: '', incidentalExpense: '', ...costs };
  expect(problemOf(outsidersFrom({ userList, ...info }), false)).toBe(problem);
  expect(problemOf(outsidersFrom({ userList: [{ name: 'A&B', code: 1 }], ...info }), false)).toBe(
    '名称不能包含特殊字符.',
  );
});

test('people from outside are handed over with their reason, or none after a question', async () => {
  const callback = vi.fn();
  const open = () => globals.myActions.jump('externalInformation', { overseas: true, callback });
  open();
  await page.getByLabelText('姓名').fill('王小明');
  await page.getByLabelText('添加外部人员').click();
  await press('保存');
  await sees('请输入受邀理由');
  // The phone ends the app meanwhile.
  await start();
  open();
  await expect.element(page.getByLabelText('姓名').first()).toHaveValue('王小明');
  await page.getByLabelText('外部人员受邀理由').fill('技术交流');
  await sees('4/100');
  await press('保存');
  await back();
  open();
  await press('保存');
  await sees('确定不添加外部出行人员？');
  await press('确定');
  await back();
  const nothing = { trafficExpense: '', hotelExpense: '', foodExpense: '', incidentalExpense: '' };
  expect(callback.mock.calls).toEqual([
    [{ userList: [{ name: '王小明', code: expect.any(Number) }], reasonContent: '技术交流' }],
    [{ userList: [], ...nothing }],
  ]);
});
