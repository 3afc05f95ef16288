/*
 * Answers the sales reports of one project: its figures for a day, the signed amounts of a range
 * of days, and series by day or by month. The sales come from salesOf, which adds up the days
 * between two dates, both included; nothing is stored here. The answer wrapper checks the right
 * and finds the project before a report function runs, so those functions can take a project for
 * granted. Permission is registered without it, because it lists the projects to choose from.
 */
import dayjs from 'dayjs';
import { type Call, type Feature, hasRight, ok, refuse } from '../types';
import { daysBetween, type Figure, grouped, type Project, projectsOf, salesOf, todayOf } from './sales';

/** `bussiness` is how the reports' server spells it. */
const scopeOf = (projects: Project[]) =>
  grouped(projects, ({ unitCode }) => unitCode).map((ofUnit) => ({
    bussinessName: ofUnit[0].unitName,
    bussinessCode: ofUnit[0].unitCode,
    city: grouped(ofUnit, ({ cityCode }) => cityCode).map((ofCity) => ({
      cityName: ofCity[0].cityName,
      cityCode: ofCity[0].cityCode,
      project: ofCity.map(({ name, code }) => ({ projectName: name, projectCode: code })),
    })),
  }));

/** What a project sells in a year when all goes well. */
const planOf = ({ size }: Project) => size * 425;

function figuresOf(project: Project, date: string) {
  const today = dayjs(date);
  const day = salesOf([project], today, today);
  // The year runs from 1 January up to and including the given day. Its signed amount is set
  // against the plan for the whole year: a size of 380 plans 161500, so 80750 signed gives
  // "50.0%".
  const year = salesOf([project], today.startOf('year'), today);
  const achieved = (sales: typeof day) => ({
    subscription: sales.subscription,
    refundSubcsription: sales.refundSubscription,
    refundHouse: sales.refundHouse,
  });
  return {
    signData: {
      dailySignAmount: day.signed,
      yearSignAmount: year.signed,
      planSaleAmount: planOf(project),
      salesAchievementRate: `${((year.signed / planOf(project)) * 100).toFixed(1)}%`,
    },
    achievements: { yearSale: achieved(year), dailySale: achieved(day) },
    visitorPhone: { yearSale: year, dailySale: day },
  };
}

/** The signed amount of each day of the month, and that of the year up to it. */
function signedBy(project: Project, { startDate, endDate }: Call['query']) {
  // The range must hold at least one day, as days[0] is read below.
  const days = daysBetween(dayjs(startDate), dayjs(endDate));
  const dailySign = days.map((day) => salesOf([project], day, day).signed);
  // Starts with the year up to the day before the range. For a range from 1 January that span is
  // empty and gives 0. With 3000 signed before and days of 400 and 500, yearSign becomes 3400 and
  // 3900.
  let year = salesOf([project], days[0].startOf('year'), days[0].subtract(1, 'day')).signed;
  const yearSign = dailySign.map((amount) => {
    year += amount;
    return year;
  });
  return { dailySign, yearSign };
}

/** Figures by day or by month. At New Year the months are those of the year that has just ended. */
function seriesOf(project: Project, { startDate, endDate, mode }: Call['query'], figures: Figure[]) {
  const end = dayjs(endDate);
  const start = dayjs(startDate);
  // Months are counted on from startDate, which therefore has to be 1 January of endDate's year.
  // Start and end both on 2025-01-01 give the twelve months of 2024; an end on 15 March gives
  // January, February and 1 to 15 March.
  const isNewYear = mode === 'M' && end.isSame(end.startOf('year'), 'day');
  const spans =
    mode === 'M'
      ? Array.from({ length: isNewYear ? 12 : end.month() + 1 }, (_, at) => {
          const month = start.subtract(isNewYear ? 1 : 0, 'year').add(at, 'month');
          return salesOf([project], month, dayjs(Math.min(+month.endOf('month').startOf('day'), +end)));
        })
      : daysBetween(start, end).map((day) => salesOf([project], day, day));
  return Object.fromEntries(figures.map((figure) => [figure, spans.map((sales) => sales[figure])]));
}

const marketingDailyReport: Feature = ({ on }) => {
  const answer = (path: string, data: (project: Project, query: Call['query'], call: Call) => unknown) =>
    on('MarketDailyReport', `GET SaleV2Reports/DailyMoblie/api/${path}`, (call) => {
      const { world, user, query } = call;
      if (!hasRight(user, 'salesDaily')) return refuse('您没有查看销售日报的权限');
      // projectsOf already leaves out what lies beyond the world's level, so such a code is
      // refused just like a missing one.
      const project = projectsOf(world).find(({ code }) => code === query.projectCode);
      return project ? ok(data(project, query, call)) : refuse('请先选择项目');
    });
  // Without the right the answer is an empty list, where the reports refuse.
  on('MarketDailyReport', 'GET SaleV2Reports/DailyMoblie/api/Permission', ({ world, user }) =>
    ok(hasRight(user, 'salesDaily') ? scopeOf(projectsOf(world)) : []),
  );
  answer('SaleData', (project, { currentDate }, { world }) =>
    figuresOf(project, currentDate || todayOf(world).format('YYYY-MM-DD')),
  );
  answer('ProjectSign', signedBy);
  answer('ProjectAchievement', (project, query) =>
    seriesOf(project, query, ['subscription', 'refundSubscription', 'refundHouse']),
  );
  answer('ProjectCallVisit', (project, query) =>
    seriesOf(project, query, ['newPhones', 'oldPhones', 'newVisitors', 'oldVisitors']),
  );
};
export default marketingDailyReport;
