import { globals } from '@app/services/globals';
import { withoutNulls } from '@app/services/request/values';
import { dateText } from '@app/services/tools/days';
import { phoneControls } from '@phone/controls';
import { showScenes } from '@tests/scenes';
import { clearServerLog, failNext, letGo, serverLog } from '@tests/server';
import { afterEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { isGrid } from './GridTable';
import { historyOf, offeredIn, selectionOf } from './history/histories';
import { linesOf } from './home/MarketPolicyList';
import { cellsOf, groupsOf, indicatorUnits } from './research';
import { customerResearchScenes } from './scenes';

const { economic, landMarket } = indicatorUnits;

afterEach(() => phoneControls.reset());

test('a block shows what its newest row knows, with units', () => {
  const row = { gdpTotal: 12345.6, gdpIncrement: '0', governmentReceipts: null, investmentProportion: -32.1 };
  expect(cellsOf(row, economic)).toEqual([
    { name: 'GDP总量', pName: 'gdpTotal', detail: '12345.6亿元' },
    { name: '土地出让金/财政收入', pName: 'investmentProportion', detail: '-32.1%' },
  ]);
});

test('groups without anything are absent, and what is null does no harm', () => {
  const nothing = {
    rD_Economic: null,
    rD_Population: [null],
    newHousingMarketInfo: { rD_NHM_MonthlyStatistics: null },
    benchmarkInfo: { rD_Benchmark_ProjectSaleStatistics: [{ project: '和院', salesVolume: null as never }] },
    cityPolicyInfo: { rD_Policy: null },
  };
  expect(Object.values(groupsOf(nothing)).filter(Boolean)).toEqual([]);
});

test.each([
  ['首套20%;二套30%\n三套停贷', ['首套20%;二套30%', '三套停贷']],
  ['一；二', ['一', '二']],
  ['一;二；三', ['一', '二；三']],
  ['不限', ['不限']],
  [null, []],
])('policy %j', (policy, lines) => expect(linesOf(policy)).toEqual(lines));

test.each([
  [['a', 1], [[1], ['b']], true],
  [['a', 'b', 'c'], [[1], [2]], false],
  [['a', 'b'], [[1], [2, 3]], false],
  [['a'], [[null]], false],
])('names %j with cells %j make a grid: %s', (names, cells, isOne) =>
  expect(isGrid(names, cells)).toBe(isOne),
);

test('a history runs from the oldest value in the chart and from the newest in the table', () => {
  const years = [
    { annual: 2019, gdpIncrement: 0 },
    { annual: 2017, gdpIncrement: 6.5 },
    { annual: 2018, gdpIncrement: '7.1' },
  ];
  expect(historyOf(years, { indicator: 'gdpIncrement', units: economic })).toMatchObject({
    datax: ['2017', '2018'],
    datay: [6.5, 7.1],
    rowName: ['2019年', '2018年', '2017年'],
    data: [['暂无数据'], ['7.1%'], ['6.5%']],
  });
  const months = ['2020-03', '2019-12', '2020-02'].map((monthly) => ({ monthly, lowPriceRatio: 41 }));
  expect(historyOf(months, { indicator: 'lowPriceRatio', units: landMarket })).toEqual({
    datax: ['2019.12', '2020.02', '2020.03'],
    datay: [41, 41, 41],
    rowName: ['2020年03月', '2020年02月', '2019年12月'],
    data: [['41'], ['41'], ['41']],
    range: ['2019.12', '2020.03'],
  });
});

test('an indicator that only one list has is shown by its period', () => {
  const market = {
    rD_NHM_MonthlyStatistics: [{ code: '1', monthly: '2020-06', apomt: 1, supplyStock: 2 }],
    rD_NHM_AnnualStatistics: [{ annual: 2019, apomt: 1 }],
  };
  const periodOf = (...[of, indicator, wanted]: Parameters<typeof selectionOf>) =>
    selectionOf(of, indicator, wanted).selectedDateType;
  expect(periodOf(market, 'apomt')).toBe('month');
  expect(periodOf(market, 'apomt', 'year')).toBe('year');
  expect(periodOf(market, 'supplyStock', 'year')).toBe('month');
  expect(periodOf({ ...market, rD_NHM_MonthlyStatistics: [] }, 'apomt')).toBe('year');

  // The newest month is not known yet, the months before are.
  const rD_NHM_MonthlyStatistics = withoutNulls([{ monthly: '2020-07', apomt: null, supplyStock: 2 }]);
  expect(offeredIn(rD_NHM_MonthlyStatistics)).toEqual(['supplyStock', 'apomt']);
  expect(periodOf({ ...market, rD_NHM_MonthlyStatistics }, 'apomt')).toBe('month');
});

const home = [{ ...customerResearchScenes[0], key: 'start' }, ...customerResearchScenes];
const text = (name: string) => page.getByText(name, { exact: true }).last();
const sees = (name: string) => expect.element(text(name)).toBeVisible();
const press = (name: string) => text(name).click();
const asked = async () => (await serverLog('GetRD_DataForAPP')).map(({ query }) => query.cityName);
const storedCity = () => globals.storageUtil.getValue('Global_City').catch(() => undefined);
const choose = async (from: string, city: string) => {
  await press(from);
  await page.getByPlaceholder('请输入城市名字').fill(city.slice(0, 1));
  await press(city);
};
const rowOf = (table: string, at: number) =>
  page
    .getByRole('table', { name: table })
    .getByRole('row')
    .nth(at)
    .getByRole('cell')
    .elements()
    .map(({ textContent }) => textContent);

test('begins in Beijing when the phone may not be located; another city, and the months of its land price', async () => {
  phoneControls.permissions.location.answer('denied');
  await showScenes(home);
  await sees('北京');
  await choose('北京', '苏州');
  await sees('苏州');
  await expect.poll(asked).toEqual(['北京', '苏州']);
  expect(await storedCity()).toBeUndefined();

  await press('楼板价');
  await sees('苏州楼板价 (元/平)');
  const [newest, price] = rowOf('苏州楼板价 (元/平)', 0);
  const lastMonth = new Date();
  lastMonth.setMonth(lastMonth.getMonth() - 1, 1);
  expect(newest).toBe(dateText(lastMonth, 'YYYY年MM月'));
  await expect.poll(() => document.querySelector('canvas')).not.toBeNull();
  const { width } = document.querySelector('canvas')!.getBoundingClientRect();
  await page
    .elementLocator(document.querySelector('canvas')!)
    .click({ position: { x: width * 0.9, y: 150 } });
  await sees(`${price}元/平`);
  await press('楼板价');
  await press('土地出让金');
  await sees('苏州土地出让金 (亿元)');
});

test('begins where the phone is; numbers of a city that was left do not come back, and a refusal leaves none', async () => {
  phoneControls.position.answer({ latitude: 23.13, longitude: 113.36 });
  await clearServerLog();
  await showScenes(home);
  await sees('广州');
  await expect.poll(storedCity).toBe('广州');
  await sees('31033亿元');

  await failNext('ResearchData/GetRD_DataForAPP', { isHeld: true });
  await choose('广州', '杭州');
  await choose('杭州', '成都');
  await sees('23511亿元');
  await letGo();
  await sees('23511亿元');

  await failNext('ResearchData/GetRD_DataForAPP', { body: { state: false, message: '暂无权限' } });
  await choose('成都', '武汉');
  await sees('暂无权限');
  await expect.element(page.getByText('23511亿元')).not.toBeInTheDocument();
  await press('刷新');
  await sees('21106亿元');
  expect(await storedCity()).toBe('广州');
});

test('the best sellers by kind and year; new flats by month and year', async () => {
  await showScenes(home);
  await sees('土地市场');
  globals.myActions.jump('ResearchData', { city: '舟山' });
  await sees('2226亿元');
  // Only the page below has it.
  expect(page.getByText('土地市场').elements()).toHaveLength(1);

  globals.myActions.jump('ResearchData', { city: '杭州' });
  await sees('当年累计月度销售额前10企业');
  await press('销售额前10项目');
  await press('去年');
  await sees('去年销售额前10项目');
  expect(rowOf('销售额前10项目', 0)[0]).toBe('远禾·稻香郡');
  await press('市场成交均价');
  await press('年');
  expect(rowOf('杭州市场成交均价 (元/平)', 0)[0]).toBe(`${new Date().getFullYear() - 1}年`);
  await press('月');
  await press('市场成交均价');
  await press('市场存量');
  await sees('杭州市场存量 (万平)');
  expect(page.getByText('年', { exact: true }).query()).toBeNull();
});

test('without a list of cities the page says so, and asks again', async () => {
  phoneControls.permissions.location.answer('denied');
  await failNext('ResearchData/GetValidCityListv1', { kind: 'page', status: 502 });
  await showScenes(home);
  await sees('城市列表请求失败');
  await press('刷新');
  await sees('北京');
});
