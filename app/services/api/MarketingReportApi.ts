import { bases } from './bases';

const { MarketReport } = bases;

export const MarketingReportApi = {
  getBusinessApi: `${MarketReport}Ogu`,
  getCityApi: `${MarketReport}SubCenter`,
  signAndBuyApi: `${MarketReport}SalesBriefingSaleData`,
  getTrendApi: `${MarketReport}SalesBriefingTrendData`,
  getRankingApi: `${MarketReport}SalesBriefingRanking`,
  enterPermissionReport: `${MarketReport}HasProviligesSalesBriefing`,
  getVisitorApi: `${MarketReport}SalesBriefingCallVisit`,
} as const;
