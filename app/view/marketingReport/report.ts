import { dealNum, monthList } from '@app/components/salesReport/figures';
import type { SelectionItem } from '@app/components/salesReport/SelectionPanel';

/** What the figures are of; `value_flag` of the server. */
export const dataTypes = [
  { name: '签约', codeMark: 0, title: '签约', unit: '万元' },
  { name: '认购', codeMark: 1, title: '认购', unit: '万元' },
  { name: '来电、来访', codeMark: 2, title: '来电来访', unit: '人' },
] as const;

export type DataType = (typeof dataTypes)[number];
export const VISITS = dataTypes[2];

/** In the order of the server's `dateType`, which counts from 1. */
export const periods = ['年', '月', '日'] as const;
const DAY = 3;

export const group: SelectionItem = { name: '集团', codeMark: 0 };
export const allCenters: SelectionItem = { name: '全部', codeMark: 0 };

interface Amounts {
  /** Signed, and subscribed. */
  qy_value?: number;
  rg_value?: number;
}

export interface SignReply {
  data?: (Amounts & { showName?: string; qyin_value?: number; qyout_value?: number })[];
  total_c?: number;
}

export interface VisitReply {
  data?: { name?: string; value?: number }[];
  total_c?: number;
}

export interface RankingReply {
  data?: (Amounts & { project?: string })[];
}

export interface Bars {
  total?: number;
  rows: { name: string; values: (number | undefined)[] }[];
}

const amountOf = ({ codeMark }: DataType, { qy_value, rg_value }: Amounts) =>
  codeMark === 1 ? rg_value : qy_value;

/** Signed amounts of a sub-centre are told apart: those on the books and those beside them. */
export const barsOfSales = (reply: SignReply = {}, type: DataType, isSplit: boolean): Bars => ({
  total: reply.total_c,
  rows: (reply.data ?? []).map(({ showName = '', qyin_value, qyout_value, ...amounts }) => ({
    name: showName,
    values: isSplit ? [qyin_value, qyout_value] : [amountOf(type, amounts)],
  })),
});

export const barsOfVisits = ({ data = [], total_c }: VisitReply = {}): Bars => ({
  total: total_c,
  rows: data.map(({ name = '', value }) => ({ name, values: [value] })),
});

export const rankingOf = ({ data = [] }: RankingReply = {}, type: DataType) =>
  data.map(({ project = '', ...amounts }) => ({ project, value: amountOf(type, amounts) }));

export type Ranking = ReturnType<typeof rankingOf>;

/** How wide the bars of a row are, the longest one of all rows as wide as there is room. */
export function barWidths(rows: Bars['rows'], room: number): number[][] {
  const sumOf = (values: (number | undefined)[]) => values.reduce<number>((sum, each = 0) => sum + each, 0);
  const largest = Math.max(...rows.map(({ values }) => sumOf(values)));
  return rows.map(({ values }) => {
    const widths = values.map((value = 0) => (largest > 0 ? (room * value) / largest : 0));
    const isAlone = widths.length > 1 && widths.includes(0);
    return widths.map((width) => Math.max(1, isAlone ? width - 10 : width));
  });
}

export interface Trend {
  labels: string[];
  lines: { name: string; values: (number | undefined)[] }[];
}

export interface TrendReply {
  dayDate?: string[];
  /** By month, the oldest year first. */
  monthData?: (number | undefined)[][];
  dayData?: (number | undefined)[];
}

const years = ['前年', '去年', '今年'];

/** The labels are those of the day on which it was asked. */
export function trendOf(reply: TrendReply = {}, dateType: number, type: DataType): Trend {
  const { dayDate = [], dayData = [], monthData = [] } = reply;
  const amounts = (values: (number | undefined)[]) => values.map((each) => each && dealNum(each));
  if (dateType === DAY)
    return {
      labels: dayDate,
      lines: dayData.length ? [{ name: `${type.name}金额`, values: amounts(dayData) }] : [],
    };
  const labels = monthList();
  const isNamed = monthData.length === 2 || monthData.length === 3;
  const names = isNamed ? years.slice(-monthData.length) : [];
  return {
    labels,
    lines: monthData.map((values, at) => ({
      name: names[at] ?? '',
      values: amounts(values.slice(0, labels.length)),
    })),
  };
}
