import { bases } from './bases';

const { MarketDailyReport, projectSetPushTimeUrl } = bases;

export const MarketingDailyReportApi = {
  getParamsApi: `${MarketDailyReport}Permission`,
  getDataApi: `${MarketDailyReport}SaleData`,
  getSubscriptionDataApi: `${MarketDailyReport}ProjectAchievement`,
  getAssignDataApi: `${MarketDailyReport}ProjectSign`,
  getVisitorPhoneDataApi: `${MarketDailyReport}ProjectCallVisit`,
  setPushTimeApi: `${MarketDailyReport}SetPushTime`,
  getPushTime: `${MarketDailyReport}SetPushTime`,
  projectSetPushTimeUrl: projectSetPushTimeUrl,
} as const;
