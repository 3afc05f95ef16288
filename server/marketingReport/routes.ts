/*
 * Answers the sales briefing: rows, totals, trends, a ranking and counts of calls and visits for
 * the unit, city and period in the query. chosenOf turns the query into projects, partsOf groups
 * them into rows, spanOf gives the dates, and salesOf adds the sales up anew for each answer. Rows
 * and totals start from the same projects and dates, which keeps them in step. amountOf picks the
 * one figure that totals, trends and the ranking's order go by.
 */
import type { Dayjs } from 'dayjs';
import {
  grouped,
  levelOf,
  type Project,
  projectsOf,
  type Sales,
  salesOf,
  todayOf,
} from '../marketingDailyReport/sales';
import { type Call, type Feature, hasRight, ok, refuse } from '../types';

/**
 * '0' stands for no choice, as does a missing or empty code.
 */
const isChosen = (code?: string) => !!code && code !== '0';

/**
 * Narrows down what projectsOf allows, so a code beyond the world's level gives no projects and a
 * total of 0.
 */
const chosenOf = ({ world, query }: Call) =>
  projectsOf(world).filter(
    ({ unitCode, cityCode }) =>
      (!isChosen(query.bu) || unitCode === query.bu) && (!isChosen(query.city) || cityCode === query.city),
  );

/** The rows of a choice: the units of the group, the sub-centres of a unit, the projects of a sub-centre. */
function partsOf(call: Call): { name: string; projects: Project[] }[] {
  // A city outranks a unit: with both chosen the rows are projects. Cities are grouped only within
  // a chosen unit, because a code such as 0571 occurs in units 20 and 50 and would mix the two.
  const { bu, city } = call.query;
  const chosen = chosenOf(call);
  if (isChosen(city)) return chosen.map((project) => ({ name: project.name, projects: [project] }));
  const [key, nameOf] = isChosen(bu)
    ? (['cityCode', ({ cityName }: Project) => `${cityName}公司`] as const)
    : (['unitCode', ({ unitName }: Project) => unitName] as const);
  return grouped(chosen, (project) => project[key]).map((projects) => ({
    name: nameOf(projects[0]),
    projects,
  }));
}

/** This year, this month or today. */
function spanOf({ world, query }: Call): [Dayjs, Dayjs] {
  // On 10 March, dateType 2 gives 1 to 10 March and 3 gives that day alone. An unknown or missing
  // value falls back to the year.
  const today = todayOf(world);
  const unit = ({ 1: 'year', 2: 'month', 3: 'day' } as const)[Number(query.dateType)] ?? 'year';
  return [today.startOf(unit), today];
}

/**
 * outside is treated as a part of signed, so qyin_value and qyout_value add up to qy_value.
 */
const amountsOf = ({ signed, outside, subscription }: Sales) => ({
  qy_value: signed,
  qyin_value: signed - outside,
  qyout_value: outside,
  rg_value: subscription,
});

const amountOf = ({ query }: Call, { signed, subscription }: Sales) =>
  query.value_flag === '1' ? subscription : signed;

/** The months of this year and one or two before it, or the last thirty days. */
function trend(call: Call) {
  const { world, query } = call;
  const today = todayOf(world);
  const chosen = chosenOf(call);
  // Oldest first: position 0 is 29 days ago and position 29 is today.
  const days = Array.from({ length: 30 }, (_, at) => today.subtract(29 - at, 'day'));
  const dayDate = days.map((day) => day.format('M/D'));
  const amount = (from: Dayjs, to: Dayjs) => amountOf(call, salesOf(chosen, from, to));
  if (query.dateType === '3') return { dayDate, dayData: days.map((day) => amount(day, day)), monthData: [] };
  // One row for each year, oldest first. On 10 March dateType 2 gives rows of 12 and 3 months, and
  // the year view gives 12, 12 and 3.
  const years = query.dateType === '2' ? [1, 0] : [2, 1, 0];
  const monthData = years.map((ago) =>
    Array.from({ length: ago ? 12 : today.month() + 1 }, (_, month) => {
      const first = today.startOf('year').subtract(ago, 'year').add(month, 'month');
      // The current month is cut at today, since salesOf would make up figures for days to come as
      // well.
      const last = first.endOf('month').startOf('day');
      return amount(first, last.isAfter(today) ? today : last);
    }),
  );
  return { dayDate, dayData: [], monthData };
}

const marketingReport: Feature = ({ on }) => {
  const answer = (path: string, data: (call: Call) => unknown) =>
    on('MarketReport', `GET SaleV2Reports/DailyMoblie/api/${path}`, (call) =>
      hasRight(call.user, 'salesDaily') ? ok(data(call)) : refuse('您没有查看营销报表的权限'),
    );
  answer('Ogu', ({ world }) => ({
    leve: levelOf(world),
    allBus: grouped(projectsOf(world), ({ unitCode }) => unitCode).map(([{ unitName, unitCode }]) => ({
      oguName: unitName,
      oguCode: unitCode,
    })),
  }));
  // subCenterCode is a city code, the value that chosenOf compares with the query's city.
  answer('SubCenter', ({ world, query }) =>
    grouped(
      projectsOf(world).filter(({ unitCode }) => unitCode === query.oguCode),
      ({ cityCode }) => cityCode,
    ).map(([{ cityName, cityCode }]) => ({ subCenterName: `${cityName}公司`, subCenterCode: cityCode })),
  );
  answer('SalesBriefingSaleData', (call) => ({
    data: partsOf(call).map(({ name, projects }) => ({
      showName: name,
      ...amountsOf(salesOf(projects, ...spanOf(call))),
    })),
    total_c: amountOf(call, salesOf(chosenOf(call), ...spanOf(call))),
  }));
  answer('SalesBriefingTrendData', trend);
  // Sales are added up once per project before the sort, so comparing costs no new sums.
  // value_flag decides the order, yet both amounts go out. With all eleven projects in view the
  // lowest one drops off.
  answer('SalesBriefingRanking', (call) => ({
    data: chosenOf(call)
      .map((project) => ({ project: project.name, sales: salesOf([project], ...spanOf(call)) }))
      .sort((one, other) => amountOf(call, other.sales) - amountOf(call, one.sales))
      .slice(0, 10)
      .map(({ project, sales }) => {
        const { qy_value, rg_value } = amountsOf(sales);
        return { project, qy_value, rg_value };
      }),
  }));
  answer('SalesBriefingCallVisit', (call) => {
    const people = (projects: Project[]) => {
      const { newPhones, oldPhones, newVisitors, oldVisitors } = salesOf(projects, ...spanOf(call));
      return newPhones + oldPhones + newVisitors + oldVisitors;
    };
    return {
      data: partsOf(call).map(({ name, projects }) => ({ name, value: people(projects) })),
      total_c: people(chosenOf(call)),
    };
  });
};
export default marketingReport;
