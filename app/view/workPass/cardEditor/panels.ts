/** Figures of a project as they are drawn. */
export interface DataPanel {
  title: string;
  unit?: string;
  /** What the values of the bars are divided by. */
  unitNum?: number;
  /** Their decimals. */
  fixNumber?: number;
  chart: Array<{ title: string; num: number }>;
  summary: Array<{ title: string; data: string }>;
}

type Figures = Record<string, number | undefined>;

const CALLS = '本日来电来访量';

const bars = (figures: Figures, fields: Record<string, string>) =>
  Object.entries(fields).map(([title, field]) => ({ title, num: Number(figures[field]) || 0 }));
const counted = (value: number | undefined, unit: string) => `${Math.round(Number(value) || 0)}${unit}`;

/** A rate that is missing although there is an amount is not known. */
export function rate(ratio: number | undefined, amount: number | undefined): string {
  if (!ratio && amount) return '-';
  return `${Math.round(100 * (ratio ?? 0))}%`;
}

export const callPanel = (figures: Figures): DataPanel => ({
  title: CALLS,
  unit: '人',
  chart: bars(figures, {
    首电: 'firstCallCustomerNum',
    复电: 'callCustomerNum',
    首访: 'firstVisitCustomerNum',
    复访: 'visitCustomerNum',
  }),
  summary: [
    { title: '总来电', data: counted(figures.allCallCustomerNum, '人') },
    { title: '总来访', data: counted(figures.allVisitCustomerNum, '人') },
  ],
});

export const salesPanel = (figures: Figures): DataPanel => ({
  title: '本日销售业绩',
  unit: '万元',
  unitNum: 10_000,
  chart: bars(figures, {
    新增认购: 'subscribeAmount',
    净认购: 'subscribeAmountJ',
    新增签约: 'signAmount',
    净签约: 'signAmountJ',
    净回款: 'recAmountJ',
  }),
  summary: [
    { title: '新增认购', data: counted(figures.subscribeSets, '套') },
    { title: '新增签约', data: counted(figures.signSets, '套') },
  ],
});

export const monthPanel = (figures: Figures): DataPanel => ({
  title: '本月销售业绩',
  unit: '亿元',
  unitNum: 100_000_000,
  fixNumber: 2,
  chart: bars(figures, {
    新增认购: 'mSubscribeAmount',
    净认购: 'mSubscribeAmountJ',
    新增签约: 'mSignAmount',
    净签约: 'mSignAmountJ',
    净回款: 'mRecAmountJ',
  }),
  summary: [
    { title: '销售进度', data: rate(figures.mSaleRate, figures.mSignAmountJ) },
    { title: '回款进度', data: rate(figures.mRecRate, figures.mRecAmountJ) },
  ],
});

const digits = (value: number) => String(Math.round(value)).length;

/** Lengths of the bars: the values behind them need room, the more digits the more. */
export function barLengths({ chart, unitNum = 1, fixNumber = 0 }: DataPanel, width: number): number[] {
  const largest = Math.max(1, ...chart.map(({ num }) => num));
  const room = Math.max(1, digits(largest) - digits(unitNum) + 1) + (fixNumber ? 0.5 + fixNumber : 0);
  const full = 0.8 * width - 115 - 8 * room;
  return chart.map(({ num }) => (full * Math.max(num, 0)) / largest + 4);
}

/** Calls are green and visits orange; sales go from green over blue to orange. */
export const barColour = (panel: DataPanel, at: number, primary: string) =>
  ['#3DCC6D', '#3DCC6D', ...(panel.title === CALLS ? ['#FF8000', '#FF8000'] : [primary, primary]), '#FF8000'][
    at
  ];
