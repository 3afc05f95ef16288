import type { InvestScene } from './steps';

declare module '@app/services/globals' {
  interface Globals {
    /** Code of the investigation that was opened last. */
    supplyInvestCode?: string;
    investParam?: InvestParam;
    /** The steps of the industry whose step was opened last, in their order. */
    investRouterName?: readonly InvestScene[];
  }
}

/** What the form that was opened last is about. */
export interface InvestParam {
  code: string;
  /** Category of the industry; absent for what belongs to all of them. */
  typeInvest?: string;
  industryCode?: string;
}

export interface InvestPicture {
  imgCode?: string;
  /** Address, or path of a picture that the server does not have yet. */
  imgUrl: string;
  /** Under which the server is to get it: it has those without one. */
  fileName?: string;
}

export interface InvestIndustry {
  industryName: string;
  industryCode: string;
  /** Its category, which decides on the steps. */
  type: string;
  /** Whether each step is complete, in their order. */
  states?: boolean[];
}

/** One investigation, as those who work on it see it first. */
export interface InvestBasicRecord {
  code: string;
  name?: string;
  mainlyDutyMan?: string;
  investedPeoples?: string;
  investedAddress?: string;
  /** The categories of all industries in one text. */
  investType?: string;
  /** The supplier's own record is complete. */
  basicState?: boolean;
  industrys?: InvestIndustry[];
}

export interface SupplierBasicRecord {
  code?: string;
  noSafetyProductionPermitReason?: string;
  /** The groups of pictures. */
  [field: string]: any;
}

interface PerformanceContract {
  achievementCode: string;
  contractName?: string;
  contractTotalPrice?: string | number;
  projectName?: string;
  projectScale?: string | number;
  contractCover?: InvestPicture[];
  contractSealPics?: InvestPicture[];
  /** These only of completed ones. */
  firstCooperationAgreement?: CooperationAgreement;
  secondCooperationAgreement?: CooperationAgreement;
  topThirtyEnterpriseIntroduction?: string;
}

interface CooperationAgreement {
  cooperationAgreementCoverPics?: InvestPicture[];
  cooperationAgreementSealPics?: InvestPicture[];
}

export interface SiteVisitAchievement {
  achievementCode: string;
  contractName?: string;
  fullScenePics?: InvestPicture[];
  kpiDetailPICS?: InvestPicture[];
  kpiDetailBadPICS?: InvestPicture[];
  kpiWorkingPics?: InvestPicture[];
  kpiInvestWorkingTogetherPics?: InvestPicture[];
}

interface InvestEvaluationRecord {
  constructionKPIComment?: string;
  completeKPIComment?: string;
  investResult?: string;
}

/** All that was found out about a supplier in one industry. */
export interface InvestDetail {
  supplyBasicInfo?: SupplierBasicRecord;
  supplyKPIContract?: {
    constructionAchievements?: PerformanceContract[];
    completeAchievements?: PerformanceContract[];
  };
  constructionAchievementsKPIList?: SiteVisitAchievement[];
  completeAchievementsKPIList?: SiteVisitAchievement[];
  productFactoryInvest?: Record<string, any>;
  inspectEvalute?: InvestEvaluationRecord;
}

export const WORKS = '工程类';
export const SERVICES = '服务类';
export const GOODS = '货物类';

/** A text of several categories counts as works when works are among them. */
export const hasWorks = (types = '') => types.includes('工程');
export const hasGoods = (types = '') => types.includes(GOODS);
