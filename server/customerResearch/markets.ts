/*
 * Makes up market figures for a city from a few base values: economy, population, land, new
 * housing, rankings and housing rules. Nothing is random: a sine wave, shifted by the age of the
 * row and a number for the indicator or city, moves the values, so the same city and date give the
 * same figures. Rows run from the newest back, and age 0 is the last full year or month.
 */
import type { City } from './cities';

const YEARS = 6;
const MONTHS = 12;

/**
 * toFixed gives text, and Number turns it back and drops zeros at the end: 12.50 becomes 12.5.
 */
const rounded = (value: number, digits = 1) => Number(value.toFixed(digits));

/** Goes up and down around 1, for each indicator and each city in its own way. */
const wave = (at: number, own: number, height = 0.1) => 1 + height * Math.sin(at * 1.9 + own * 2.3);

/** The last full years, newest first. */
const lastYears = (now: Date) => Array.from({ length: YEARS }, (_, age) => now.getFullYear() - 1 - age);

/** The last full months, newest first, as "2020-06". */
const lastMonths = (now: Date) =>
  Array.from({ length: MONTHS }, (_, age) => {
    // A month below 0 rolls into the year before: in January, age 0 asks for month -1 and gets
    // December. Day 1 exists in each month, so nothing spills over.
    const month = new Date(now.getFullYear(), now.getMonth() - 1 - age, 1);
    return `${month.getFullYear()}-${`${month.getMonth() + 1}`.padStart(2, '0')}`;
  });

export const economyOf = ({ gdp, growth }: City, now: Date) =>
  lastYears(now).map((annual, age) => {
    // The base value is that of the last full year and is divided back by the growth: 1000 at 5
    // percent is 952.4 a year earlier.
    const total = gdp / (1 + growth / 100) ** age;
    return {
      annual,
      gdpTotal: rounded(total),
      gdpIncrement: rounded(growth * wave(age, growth, 0.3)),
      governmentReceipts: rounded(total * 0.12 * wave(age, 2)),
      investmentProportion: rounded(38 * wave(age, growth, 0.4)),
    };
  });

export const populationOf = ({ people, gdp }: City, now: Date) =>
  lastYears(now).map((annual, age) => {
    // Each year back is 0.8 percent smaller: 1000, 992, 984.1. The unrounded total feeds the
    // figures below, so rounding does not add up.
    const total = people * 0.992 ** age;
    return {
      annual,
      permanentPopulationTotal: rounded(total),
      permanentPopulationIncrement: rounded(total * 0.14 * wave(age, 1)),
      permanentResidentsTotal: rounded(total * 0.37 * wave(age, 3, 0.04)),
      perCapitaSavings: Math.round((gdp / people) * 7400 * 0.92 ** age),
      primarySchoolEnrollment: rounded(total * 0.061, 2),
      universitySchoolEnrollment: rounded(total * 0.048, 2),
      urbanizationRate: rounded(84 - 0.7 * age),
    };
  });

export const landOf = ({ people, price, growth }: City, now: Date) =>
  lastMonths(now).map((monthly, age) => {
    // Scale and price are rounded before landGrant is worked out from them, so the shown figures
    // agree with each other.
    const landTransactionScale = rounded((people / 16) * wave(age, growth, 0.5));
    const floorPrice = Math.round(price * 0.42 * wave(age, 4, 0.12));
    // The wave of the premium reaches from -0.3 to 2.3, which would give -5.7 to 17.7; what lies
    // below 0 is cut to 0.
    return {
      monthly,
      landTransactionScale,
      floorPrice,
      // In some months all land goes at the price that it was offered for.
      premiumRate: Math.max(0, rounded(9 * wave(age, growth, 1.3) - 3)),
      landGrant: rounded((landTransactionScale * floorPrice) / 10000, 2),
      lowPriceRatio: rounded((floorPrice / price) * 100),
    };
  });

/**
 * Shared by the monthly and yearly rows. An area of 20 at a price of 30000 makes an amount of 60;
 * the ratio passes 1 when more is sold than newly supplied, and the supply must not be 0.
 */
const soldIn = (area: number, supply: number, price: number) => ({
  marketTransactionArea: rounded(area),
  newSupplyArea: rounded(supply),
  marketTransactionAmount: rounded((area * price) / 10000, 2),
  apomt: Math.round(price),
  marketingRatio: rounded(area / supply, 2),
});

export function newHousingOf({ cityName, people, price, growth }: City, now: Date) {
  // The code is made of city and age, so it is unique within one list, but the monthly and yearly
  // lists use the same codes.
  const row = (age: number) => ({ code: `${cityName}-${age}`, researchData_Code: cityName });
  // The sales of an average month, which the yearly rows take times 12.
  const area = people / 19;
  return {
    rD_NHM_MonthlyStatistics: lastMonths(now).map((monthly, age) => {
      const sold = area * wave(age, growth, 0.3);
      // The stock is about 15 average months of sales, so marketCycle stays between 14 and 16.
      const stock = area * 15 * wave(age, 5, 0.05);
      return {
        ...row(age),
        monthly,
        ...soldIn(sold, area * wave(age, 6, 0.35), price * wave(age, 7, 0.03)),
        supplyStock: rounded(stock),
        marketCycle: rounded(stock / area),
      };
    }),
    rD_NHM_AnnualStatistics: lastYears(now).map((annual, age) => ({
      ...row(age),
      annual,
      ...soldIn(
        area * 12 * wave(age, growth, 0.2),
        area * 12 * wave(age, 6, 0.25),
        price * wave(age, 8, 0.05),
      ),
    })),
  };
}

const enterprises =
  '岚峰置业 望澜地产 华屿集团 锦岳置业 沐森地产 启岸控股 南屿城建 远禾地产 嘉树置业 恒川发展'.split(' ');
const projects =
  '岚峰·江月府 望澜·云上 华屿·山语城 锦岳·麓园 岚峰·溪湾里 沐森·森与岸 启岸·星河湾畔 南屿·学府里 远禾·稻香郡 嘉树·和院'.split(
    ' ',
  );

export function benchmarkOf({ people, price, growth }: City, now: Date) {
  // The turnover of the whole city in a full year, of which the rankings hand out shares: 1000
  // people at a price of 40000 give 200.
  const yearly = (people * price) / 200_000;
  /** The best first; `type` 0 is the year that is still running. */
  const ranking = (names: string[], share: number, rest: (part: number) => object) =>
    [0, 1].flatMap((type) => {
      // getMonth counts from 0 and so equals the months that are over: in June 5/12 of the year.
      // January counts as one month, or the sales would be 0.
      const passed = type ? 1 : Math.max(1, now.getMonth()) / 12;
      return names.map((_, at) => {
        // Each place gets 86 percent of the one before: 0.11, 0.0946, 0.0814, which keeps the
        // ranking falling.
        const part = share * 0.86 ** at;
        // Steps of 3 through ten names meet each name once, as 3 and 10 share no divisor; a list
        // whose length divides by 3 would repeat names. With growth 5.2 the running year starts at
        // index 52 % 10 = 2 and the year before at 3.
        const name = names[(at * 3 + type + Math.round(growth * 10)) % names.length];
        return {
          code: `${type}-${at}`,
          type,
          name,
          salesVolume: rounded(yearly * passed * part, 2),
          ...rest(part),
        };
      });
    });
  // Both rankings come with the field name, which is renamed here to enterprise or project; just
  // the enterprises carry a market share, starting at 11 percent.
  return {
    rD_Benchmark_EnterpriseSaleStatistics: ranking(enterprises, 0.11, (part) => ({
      marketShare: rounded(part * 100),
    })).map(({ name, ...row }) => ({ ...row, enterprise: name })),
    rD_Benchmark_ProjectSaleStatistics: ranking(projects, 0.03, () => ({})).map(({ name, ...row }) => ({
      ...row,
      project: name,
    })),
  };
}

/** Dear cities have rules for everything, cheap ones hardly any. */
export const policyOf = ({ price }: City) => ({
  limitPurchase:
    price > 30000
      ? '本市户籍家庭限购2套住房\n非本市户籍家庭限购1套，须连续缴纳社保或个税满24个月\n父母投靠子女落户未满3年的，不得单独购房'
      : price > 15000
        ? '核心城区限购2套；其他区域不限购'
        : null,
  limitLoan: '首套住房首付不低于20%;二套住房首付不低于30%;第三套及以上暂停发放贷款',
  mortgageRate: '首套执行LPR-30BP\n二套执行LPR+20BP',
  limitSell: price > 20000 ? '新建商品住房取得不动产权证满2年后方可转让' : null,
  limitCommercial: price > 50000 ? '商办类项目不得出售给个人；最小分割单元不低于500平方米' : null,
  limitPrice: price > 30000 ? '备案价3个月内不得上调\n单套实际成交价不得高于备案价' : '',
  limitSign: null,
  shakingNumber: price > 30000 ? '意向登记家庭多于可售房源时公证摇号；无房家庭优先' : null,
  preSaleConditions: '多层建筑主体结构封顶；高层建筑完成地面以上三分之一且不少于7层',
  limitCompanyPurchase: price > 20000 ? '企业购买的住房满5年后方可转让' : null,
});
