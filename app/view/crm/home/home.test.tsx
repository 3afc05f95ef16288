import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { showScenes } from '@tests/scenes';
import { failNext, letGo, serverLog, setServer } from '@tests/server';
import { Text } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import type { CrmCustomer } from '../records';
import { groupsOf } from './letters';
import { choiceOf } from './picker/properties';
import { homeScenes } from './scenes';
import { type CustomerStatRecord, type Period, periodOf, shownNumbers } from './statistics';
import { afterTap, withTags } from './tags';
import { isAddition } from './visitRows';

const text = (wanted: string | RegExp) => page.getByText(wanted, { exact: true }).last();
const sees = (wanted: string | RegExp) => expect.element(text(wanted)).toBeVisible();
const press = (wanted: string | RegExp) => text(wanted).click();
const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
const goBack = () => button('返回').click();
const open = (scene: string, params = {}) => globals.myActions.jump(scene, params);
const asked = async (path: string) => (await serverLog(path)).map(({ body }) => body);

const statistics = 'Capital/CustomerStatis';
const customers = 'Capital/CustomerMgmt/GetCustomersByCondition';
const filtered = 'Capital/CustomerMgmtForPc/GetCustomers';

const CustomerLog = ({ person, jurisdiction, pageType }: any) => (
  <Text>{`${person.name} ${jurisdiction ? 'read' : `keep${pageType ?? ''}`}`}</Text>
);

const Visit = ({ code }: any) => <Text>{`visit ${code}`}</Text>;

const start = () =>
  showScenes([
    { key: 'start', component: async () => () => null },
    ...homeScenes,
    { key: 'crmIndex', component: async () => CustomerLog },
    { key: 'crmVisitDetail', component: async () => Visit },
  ]);

const branch = (code: string, parentCode: string, hasChildren: boolean, totalVisitCount: number) => ({
  code,
  parentCode,
  hasChildren,
  totalVisitCount,
});
const leaf = branch('a1', 'a', false, 1);
test.each<[string, CustomerStatRecord[], number, boolean]>([
  ['the only record', [leaf], 1, true],
  ['the only root', [leaf, branch('a', '', true, 5)], 5, true],
  ['the sum of two roots', [branch('a', '', true, 5), leaf, branch('b', 'x', true, 7)], 12, false],
  ['nothing without a root', [leaf, branch('b1', 'b', false, 2)], 0, false],
])('numbers: %s', (_, records, total, hasLists) => {
  const shown = shownNumbers(records);
  expect([shown.numbers.totalVisitCount, shown.hasLists]).toEqual([total, hasLists]);
});

test.each<[Period, string, string, string]>([
  ['本日', '2025-04-02', '2025-04-02', '2025-04-02'],
  ['本周', '2025-04-02', '2025-03-31', '2025-04-06'],
  ['本周', '2025-01-05', '2024-12-30', '2025-01-05'],
  ['本月', '2024-02-29', '2024-02-01', '2024-02-29'],
  ['本季', '2025-11-30', '2025-10-01', '2025-12-31'],
  ['本季', '2025-02-28', '2025-01-01', '2025-03-31'],
  ['本年', '2025-07-01', '2025-01-01', '2025-12-31'],
])('%s of %s: %s to %s', (period, now, first, last) => {
  const [begin, end] = [`${first} 00:00:00`, `${last} 23:59:59`];
  expect(periodOf(period, new Date(`${now}T15:00:00`))).toEqual({
    beginTime: begin,
    tempBeginTime: begin,
    endTime: end,
    tempEndTime: end,
  });
});

const [a, b, c] = ['A', 'B', 'C'].map((name) => ({ code: name, name }));
test('letters, tags and kinds', () => {
  const [x, y, z] = ['x', 'y', 'z'].map((name) => ({ name }));
  const groups = groupsOf([
    { label: 'B', customers: [x] },
    { label: 'A', customers: [] },
    { label: 'B', customers: [y] },
    { label: '7', customers: [z] },
  ]);
  expect(groups).toEqual([
    { label: '7', rows: [z] },
    { label: 'B', rows: [x, y] },
  ]);

  const table = [
    { name: 'one', childs: [b, c] },
    { name: 'two', childs: [a] },
  ];
  expect(withTags<CrmCustomer>({ tags: 'A D B' }, table).customerTags).toEqual([a, b]);
  expect([afterTap([b, a], c, table[0]), afterTap([b, a], b, table[0])]).toEqual([[a, c], [a]]);

  const properties = [
    { code: '1', name: '资金端客户' },
    { code: '3', name: '服务类客户' },
  ];
  const codes = (code?: string, child?: string) => {
    const choice = choiceOf({ code, child }, properties, [{ code: '2', name: '机构客户' }]);
    return [choice.customerPropertyCode, choice.customerPropertyChildCode, choice.name];
  };
  expect([codes(), codes('1'), codes('1', '2'), codes('3')]).toEqual([
    [null, null, undefined],
    [null, null, undefined],
    ['1', '2', '资金端客户'],
    ['3', null, '服务类客户'],
  ]);
});

test.each([
  [{ title: '周宇将王丽添加为客户', relatedCode: 'V1' }, true],
  [{ title: '周宇将Wang Li添加为客户' }, true],
  [{ title: '拜访：将 Wang Li 添加为客户', relatedCode: 'V1' }, false],
  [{ title: '周宇拜访了王丽' }, false],
])('%o adds a customer: %s', (row, expected) => expect(isAddition(row)).toBe(expected));

test('a title of any length is read at once', () => {
  const start = performance.now();
  isAddition({ title: '将'.repeat(100_000) });
  expect(performance.now() - start).toBeLessThan(1000);
});

test('a number leads to its customers, who are narrowed by tags and searched for on the server', async () => {
  await start();
  await failNext('Capital/CustomerMgmt/GetCustomerProperties', { status: 502 });
  await failNext(`${statistics}/GetCustomerStatisForApp`, { body: { state: true } });
  open('crmHome');
  await sees('请求失败，请重试');
  await press('刷新');
  await sees('数据错误，请稍后重试');
  eventBus.emit('updateCRMInformation');
  await sees('30');
  expect(await asked('GetCustomerStatisForApp')).toEqual([
    { customerProperties: '', isIgnoreCache: false },
    { customerProperties: '', isIgnoreCache: true },
  ]);
  // Each number stands under its own label.
  const counts = ['Day', 'Week', 'Month', 'Quarter', 'Year'].flatMap((period, at) => [
    [`curr${period}CustomerCount`, at + 1],
    [`curr${period}VisitCount`, at + 11],
  ]);
  const numbers = { ...Object.fromEntries(counts), totalCustomerCount: 21, totalVisitCount: 22 };
  const data = [{ code: globals.userInfo!.id, ...numbers }];
  await failNext(`${statistics}/GetCustomerStatisForApp`, { body: { state: true, data } });
  eventBus.emit('updateCRMInformation');
  const cards = () => page.getByRole('button', { name: /^\d/ }).elements();
  await expect
    .poll(() =>
      cards()
        .map(({ textContent }) => textContent)
        .join(' '),
    )
    .toBe('1本日 2本周 3本月 4本季 5本年 11本日 12本周 13本月 14本季 15本年 21累计客户 22累计访谈');
  await page.getByText('本日').first().click();
  await sees('共1人');
  const query = { pageIndex: 1, pageSize: 10, code: globals.userInfo!.id, customerProperties: '' };
  expect(await asked(`${statistics}/GetCustomerDetail`)).toEqual([
    { ...query, ...periodOf('本日', new Date()) },
  ]);
  await goBack();
  await press('累计客户');
  await sees('共30人');

  await press('筛选');
  await press('重点客户');
  await press('一般客户');
  await press('意向强烈');
  await failNext(filtered, { body: { state: false, message: '系统繁忙' } });
  await press('确定');
  await sees('请求失败，请重试');
  await sees('共30人');
  await press('筛选');
  await press('一般客户');
  await press('意向强烈');
  await press('确定');
  await sees('共2人');
  expect((await asked(filtered)).at(-1)).toEqual({
    tag: '一般客户,意向强烈',
    pageIndex: 1,
    pageSize: 2000,
  });

  await press('搜索');
  await page.getByPlaceholder('请输入搜索内容').fill('公司');
  await press('搜索');
  await sees('安晓彤');
  await expect
    .poll(async () => (await asked(`${statistics}/GetCustomerDetail`)).slice(-2))
    .toMatchObject([1, 2].map((pageIndex) => ({ pageIndex, keyword: '公司', tempKeyword: '公司' })));
  await press('安晓彤');
  await sees('安晓彤 read');
});

test('a visit opens from the list of its number, the addition of a customer does not', async () => {
  await start();
  const time = '2025-04-02T09:05:00';
  const data = [
    { time, title: '拜访王丽', relatedCode: 'V7' },
    { time, title: '拜访李明' },
    { time, title: '周宇将王丽添加为客户' },
  ];
  // Without its data an answer does not say that there are none.
  await failNext(`${statistics}/GetVisitDetail`, { body: { state: true, data: null } });
  await failNext(`${statistics}/GetVisitDetail`, { body: { state: true, data } });
  open('crmVisitList', { params: { pageIndex: 1, pageSize: 10 } });
  await press('刷新');
  await sees('2025年04月02日 09:05');
  await press('拜访李明');
  await sees('此条记录数据有缺失');
  (text('周宇将王丽添加为客户').element() as HTMLElement).click();
  expect(globals.myActions.currentScene).toBe('crmVisitList');
  await press('拜访王丽');
  await sees('visit V7');
});

test('one of 20,000 customers is found by tag and kind, and while one types; coming back the list stands where it was', async () => {
  await start();
  await setServer({ manyCustomers: 20_000 });
  open('crmInformation');
  await sees('共20030人');
  await press('筛选');
  await press('项目端客户');
  await press('重点客户');
  await failNext(customers, { isHeld: true });
  await press('确定');
  // The others would pass for those of the tag.
  await sees('重点客户');
  await expect.element(button('W组')).not.toBeInTheDocument();
  await letGo();
  await sees('共3人');
  await button('清除标签').click();
  await sees('共6679人');
  await press('筛选');
  await press('重置');
  await press('确定');
  await sees('共20030人');
  const condition = { logOnName: 'zhouyu', type: 1 };
  const noKind = { customerPropertyCode: null, customerPropertyChildCode: null };
  expect(await asked('GetCustomersByCondition')).toEqual([
    { condition },
    { condition: { ...condition, ...noKind, tag: 'T101', customerPropertyCode: '2' } },
    { condition: { ...condition, ...noKind, tag: '', customerPropertyCode: '2' } },
    { condition: { ...condition, ...noKind, tag: '' } },
  ]);

  await button('W组').click();
  await sees('王丽娜');
  const place = () => text('王丽娜').element().getBoundingClientRect().top;
  const before = place();
  await press('搜索');
  await page.getByPlaceholder('请输入搜索内容').fill('WANG');
  await press('Wang Li');
  await sees('Wang Li keep');
  expect(globals.crmClickLabel).toBe('');
  globals.myActions.pop();
  await goBack();
  // Somebody was changed meanwhile.
  eventBus.emit('updateCustomers');
  await expect.poll(async () => (await asked('GetCustomersByCondition')).length).toBe(5);
  await sees('王丽娜');
  expect(Math.abs(place() - before)).toBeLessThan(2);

  await failNext(customers, { status: 500 });
  await press('共享给我的');
  await sees('请求失败，请稍后再试');
  await failNext(customers, { body: { state: true, data: {} } });
  await press('刷新');
  await sees('暂无内容');
  eventBus.emit('updateCustomers');
  await sees('(由任佳怡共享)');
  await press('陈嘉木');
  await sees('陈嘉木 keep2');
  expect(globals.crmClickLabel).toBe('C');
});

test('a kind of customer is chosen with its finer kind', async () => {
  await start();
  const chosen: unknown[] = [];
  await failNext('Capital/CustomerMgmt/GetCustomerProperties', { body: { code: 500, msg: '系统繁忙' } });
  open('crmCustomerType', { setType: (type: unknown) => chosen.push(type) });
  await press('确定');
  await sees('请选择一个类型再确定');
  await sees('系统繁忙');
  await press('刷新');
  await failNext('Capital/CustomerMgmt/GetCustomerChildProperties', { body: { state: true, data: null } });
  await press('资金端客户');
  await sees('没有获取到子属性');
  await press('资金端客户');
  await press('资金端客户');
  await sees('机构客户');
  await press('资金端客户');
  await expect.element(page.getByText('机构客户')).not.toBeInTheDocument();
  await press('资金端客户');
  await press('确定');
  await sees('请选择一个子类型再确定');
  await press('机构客户');
  await press('确定');
  await expect.poll(() => globals.myActions.currentScene).toBe('start');
  expect(chosen).toEqual([{ code: '1', name: '资金端客户', child: { code: '2', name: '机构客户' } }]);
});
