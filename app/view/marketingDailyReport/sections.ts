import { dayList, dealNum, monthList } from '@app/components/salesReport/figures';
import type { MarketingDailyReportApi } from '@app/services/api/MarketingDailyReportApi';
import { ask } from '@app/services/request/ask';
import { today } from '@app/services/tools/days';

interface Achievement {
  subscription?: number;
  /** The server spells it so here, and otherwise in the series. */
  refundSubcsription?: number;
  refundHouse?: number;
}

type Visits = Partial<Record<'newPhones' | 'newVisitors' | 'oldPhones' | 'oldVisitors', number>>;

/** Today and this year. Amounts are in ten thousand yuan. */
export interface MainData {
  signData?: {
    dailySignAmount?: number;
    yearSignAmount?: number;
    planSaleAmount?: number;
    salesAchievementRate?: string | number;
  };
  achievements?: { yearSale?: Achievement; dailySale?: Achievement };
  visitorPhone?: { yearSale?: Visits; dailySale?: Visits };
}

/** By day of this month, or by month of this year. */
export type Mode = 'D' | 'M';

export interface Section {
  /** Absent: the figures speak for themselves. */
  title?: string;
  url: keyof typeof MarketingDailyReportApi;
  unit: '万元' | '人';
  lines: { name: string; field: string; color: string; yAxisIndex?: 1 }[];
  /** What the two modes are called; without them the chart is by day. */
  modes?: [byDay: string, byMonth: string];
}

export const sections: Section[] = [
  {
    url: 'getAssignDataApi',
    unit: '万元',
    lines: [
      { name: '年签约额', field: 'yearSign', color: '#fab770', yAxisIndex: 1 },
      { name: '日签约额', field: 'dailySign', color: '#2ec7c9' },
    ],
  },
  {
    title: '业绩',
    url: 'getSubscriptionDataApi',
    unit: '万元',
    modes: ['日销售额', '年销售额'],
    lines: [
      { name: '认购', field: 'subscription', color: '#fab770' },
      { name: '退认购', field: 'refundSubscription', color: '#2ec7c9' },
      { name: '退房', field: 'refundHouse', color: '#b6a2de' },
    ],
  },
  {
    title: '客户',
    url: 'getVisitorPhoneDataApi',
    unit: '人',
    modes: ['日电访数', '年电访数'],
    lines: [
      { name: '新电', field: 'newPhones', color: '#FAB770' },
      { name: '老电', field: 'oldPhones', color: '#2EC7C9' },
      { name: '新访', field: 'newVisitors', color: '#B6A2DE' },
      { name: '老访', field: 'oldVisitors', color: '#569CE6' },
    ],
  },
];

/** The values of each line from the first label on. */
export interface Series {
  labels: string[];
  values: (number | undefined)[][];
}

export const labelsOf = (mode: Mode) => (mode === 'M' ? monthList() : dayList());

/** The labels are those of the day on which it was asked. */
export async function askSeries(
  url: string,
  { lines, modes }: Section,
  { projectCode, mode }: { projectCode: string | number; mode: Mode },
): Promise<Series> {
  const labels = labelsOf(mode);
  const endDate = today();
  const startDate = mode === 'M' ? `${endDate.slice(0, 4)}-01-01` : `${endDate.slice(0, 7)}-01`;
  const body = { projectCode, startDate, endDate, ...(modes && { mode }) };
  const data = await ask<Record<string, (number | undefined)[]>>({ url, body });
  const values = lines.map(({ field }) => (data?.[field] ?? []).map((each) => each && dealNum(each)));
  return { labels, values };
}
