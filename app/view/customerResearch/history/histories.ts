import { wasSent } from '@app/services/request/values';
import { NO_DATA } from '../GridTable';
import {
  type Indicator,
  indicatorsOf,
  indicatorUnits,
  type NewHousing,
  type ResearchRow,
  titleOf,
  type Units,
} from '../research';

/** An indicator over time: for a chart from the oldest value on, for a table from the newest. */
export interface History {
  datax: string[];
  datay: number[];
  rowName: string[];
  data: string[][];
  /** First and last period, with or without a value. */
  range: [string, string];
}

interface HistoryOptions {
  indicator: Indicator;
  units: Units;
  /** Which values count. Absent: those above 0. */
  isValue?: (value: number) => boolean;
}

function periodOf({ monthly, annual }: ResearchRow) {
  const text = `${monthly ?? annual ?? ''}`;
  const [year, month] = text.split('-');
  return {
    order: Number(text.replace('-', '')),
    label: month ? `${year}.${month}` : year,
    name: month ? `${year}年${month}月` : `${year}年`,
  };
}

export function historyOf(
  rows: readonly ResearchRow[],
  { indicator, units, isValue = (value) => value > 0 }: HistoryOptions,
): History {
  // The share of the land in the price of a flat stands in the table without its sign.
  const sign = units[indicator] === '%' && indicator !== 'lowPriceRatio' ? '%' : '';
  const points = rows
    .map((row) => {
      const value = Number.parseFloat(`${row[indicator]}`);
      const counts = isValue(value);
      return { ...periodOf(row), value, counts, cell: counts ? `${row[indicator]}${sign}` : NO_DATA };
    })
    .sort((one, other) => one.order - other.order);
  const shown = points.filter(({ counts }) => counts);
  const newestFirst = points.toReversed();
  return {
    datax: shown.map(({ label }) => label),
    datay: shown.map(({ value }) => value),
    rowName: newestFirst.map(({ name }) => name),
    data: newestFirst.map(({ cell }) => [cell]),
    range: [points[0]?.label ?? '', newestFirst[0]?.label ?? ''],
  };
}

/** Titles such as "北京GDP总量 (亿元)". */
export const tableTitle = (city: string, indicator: Indicator, unit = '') =>
  `${city}${titleOf(indicator)}${unit && ` (${unit})`}`;

/** What a list of the new-housing market can show: that which its newest row names, also without a value. */
export function offeredIn([newest = {}]: readonly ResearchRow[]): Indicator[] {
  const sent = indicatorsOf(indicatorUnits.rD_NHM_MonthlyStatistics).filter((name) => wasSent(newest, name));
  const withValue = Object.keys(newest).filter((name): name is Indicator => sent.includes(name as Indicator));
  return [...new Set([...withValue, ...sent])];
}

export const lists = { month: 'rD_NHM_MonthlyStatistics', year: 'rD_NHM_AnnualStatistics' } as const;

/** What the page of the new-housing market shows. */
export interface Selection {
  selectedClassName: Indicator;
  selectedDateType: keyof typeof lists;
}

export const periodsOf = (market: NewHousing, indicator: Indicator) =>
  (['month', 'year'] as const).filter((period) => offeredIn(market[lists[period]]).includes(indicator));

/** By month, unless years were chosen or there are no months. */
export function selectionOf(
  market: NewHousing,
  selectedClassName: Indicator,
  wanted: Selection['selectedDateType'] = 'month',
): Selection {
  const periods = periodsOf(market, selectedClassName);
  return { selectedClassName, selectedDateType: periods.includes(wanted) ? wanted : (periods[0] ?? wanted) };
}
