import { bases } from './bases';

const { SupplyInvestment } = bases;

export const SupplyInvestApi = {
  uploadPic: `${SupplyInvestment}uploadPic`,
  deletPic: `${SupplyInvestment}deletPic`,
  todoList: `${SupplyInvestment}todoList`,
  supplyBasicInfo: `${SupplyInvestment}supplyBasicInfo`,
  supplyKPIContract: `${SupplyInvestment}supplyKPIContract`,
  investionBasicInfo: `${SupplyInvestment}investionBasicInfo`,
  constructionAchievementsKPI: `${SupplyInvestment}constructionAchievementsKPI`,
  investmentComment: `${SupplyInvestment}investmentComment`,
  completeAchievementsKPI: `${SupplyInvestment}completeAchievementsKPI`,
  productFactoryInvest: `${SupplyInvestment}productFactoryInvest`,
  supplyBasicInfo_submit: `${SupplyInvestment}supplyBasicInfo_submit`,
  supplyKPIContract_submit: `${SupplyInvestment}supplyKPIContract_submit`,
  constructionAchievementsKPI_submit: `${SupplyInvestment}constructionAchievementsKPI_submit`,
  completeAchievementsKPI_submit: `${SupplyInvestment}completeAchievementsKPI_submit`,
  investmentComment_submit: `${SupplyInvestment}investmentComment_submit`,
  productFactoryInvest_submit: `${SupplyInvestment}productFactoryInvest_submit`,
  submit: `${SupplyInvestment}submit`,
  addAchievement: `${SupplyInvestment}addPerformanceInfo`,
  delAchievement: `${SupplyInvestment}delPerformanceInfo`,
  contracts: `${SupplyInvestment}loadContract`,
  investDetail: `${SupplyInvestment}loadInspectSummary`,
} as const;
