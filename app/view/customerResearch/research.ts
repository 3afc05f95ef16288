import { customerResearchStrings as texts } from '@app/services/strings/customerResearchStrings';

type Value = string | number | null | undefined;

/** What is known of a year (`annual`) or of a month (`monthly`, as "2020-06"), by indicator. */
export type ResearchRow = Record<string, Value>;

const sales = {
  marketTransactionArea: '万平',
  newSupplyArea: '万平',
  marketTransactionAmount: '亿元',
  apomt: '元/平',
  marketingRatio: '',
};

/** Unit of every indicator, in the order in which a group shows them. */
export const indicatorUnits = {
  economic: {
    gdpTotal: '亿元',
    gdpIncrement: '%',
    governmentReceipts: '亿元',
    investmentProportion: '%',
  },
  population: {
    permanentPopulationTotal: '万人',
    permanentPopulationIncrement: '万人',
    permanentResidentsTotal: '万人',
    perCapitaSavings: '元',
    primarySchoolEnrollment: '万人',
    universitySchoolEnrollment: '万人',
    urbanizationRate: '%',
  },
  landMarket: {
    landTransactionScale: '万平',
    floorPrice: '元/平',
    premiumRate: '%',
    landGrant: '亿元',
    lowPriceRatio: '%',
  },
  rD_NHM_MonthlyStatistics: { ...sales, supplyStock: '万平', marketCycle: '月' },
  rD_NHM_AnnualStatistics: sales,
} satisfies Record<string, Units>;

export type Units = Partial<Record<Indicator, string>>;
export type Indicator = keyof typeof texts;

export const titleOf = (indicator: Indicator) => texts[indicator];
export const indicatorsOf = (units: Units) => Object.keys(units) as Indicator[];

/** The newest value of an indicator. */
export interface IndicatorCell {
  name: string;
  pName: Indicator;
  /** With its unit. */
  detail: string;
}

export interface BenchmarkRow {
  /** 0 is the current year. */
  type?: Value;
  enterprise?: string | null;
  project?: string | null;
  salesVolume: string | number;
  marketShare?: Value;
}

type List<T> = readonly (T | null)[] | null;

/** As the server sends it, where anything may be missing. */
export interface CityResearchData {
  rD_Economic?: List<ResearchRow>;
  rD_Population?: List<ResearchRow>;
  rD_LandMarket?: List<ResearchRow>;
  newHousingMarketInfo?: {
    rD_NHM_MonthlyStatistics?: List<ResearchRow>;
    rD_NHM_AnnualStatistics?: List<ResearchRow>;
  } | null;
  benchmarkInfo?: {
    rD_Benchmark_EnterpriseSaleStatistics?: List<BenchmarkRow>;
    rD_Benchmark_ProjectSaleStatistics?: List<BenchmarkRow>;
  } | null;
  cityPolicyInfo?: { rD_Policy?: Record<string, string | null> | null } | null;
}

const rowsOf = <T>(list: List<T> | undefined) =>
  Array.isArray(list) ? list.filter((row): row is T => !!row) : [];
const ranked = (list: List<BenchmarkRow> | undefined) =>
  rowsOf(list).filter(({ salesVolume }) => !Number.isNaN(Number.parseFloat(`${salesVolume}`)));
const unlessEmpty = <T extends Record<string, unknown[]>>(lists: T) =>
  Object.values(lists).some(({ length }) => length) ? lists : undefined;

/** The groups of a city, the newest row first; those without anything are absent. */
export function groupsOf(data: CityResearchData = {}) {
  const { newHousingMarketInfo, benchmarkInfo, cityPolicyInfo } = data;
  const single = (list: List<ResearchRow> | undefined) => unlessEmpty({ rows: rowsOf(list) })?.rows;
  return {
    economic: single(data.rD_Economic),
    population: single(data.rD_Population),
    landMarket: single(data.rD_LandMarket),
    newHousingMarketInfo: unlessEmpty({
      rD_NHM_MonthlyStatistics: rowsOf(newHousingMarketInfo?.rD_NHM_MonthlyStatistics),
      rD_NHM_AnnualStatistics: rowsOf(newHousingMarketInfo?.rD_NHM_AnnualStatistics),
    }),
    benchmarkInfo: unlessEmpty({
      rD_Benchmark_EnterpriseSaleStatistics: ranked(benchmarkInfo?.rD_Benchmark_EnterpriseSaleStatistics),
      rD_Benchmark_ProjectSaleStatistics: ranked(benchmarkInfo?.rD_Benchmark_ProjectSaleStatistics),
    }),
    cityPolicyInfo: cityPolicyInfo?.rD_Policy ?? undefined,
  };
}

export type CityGroups = ReturnType<typeof groupsOf>;
export type NewHousing = NonNullable<CityGroups['newHousingMarketInfo']>;
export type Benchmark = NonNullable<CityGroups['benchmarkInfo']>;

/** What a row knows of its indicators. A 0 stands for nothing. */
export const cellsOf = (row: ResearchRow, units: Units): IndicatorCell[] =>
  indicatorsOf(units)
    .filter((pName) => Number(row[pName] ?? 0) !== 0)
    .map((pName) => ({ name: titleOf(pName), pName, detail: `${row[pName]}${units[pName]}` }));
