import { bases } from './bases';

const { BrantelGroupWebApi } = bases;

export const SpecificPlanManageApi = {
  getProject: `${BrantelGroupWebApi}PlanManage/PrePage/ILoadCity`,
  getPlan: `${BrantelGroupWebApi}PlanManage/myPlan/IGetMyPlan`,
  getPlanDetailList: `${BrantelGroupWebApi}PlanManage/planDetail/GetSpecialPlanDetail`,
  getFile: `${BrantelGroupWebApi}PlanManage/startCommonTask/GetFILEFileInformation`,
  saveFile: `${BrantelGroupWebApi}PlanManage/startCommonTask/SaveHttpPostedFile`,
  submitData: `${BrantelGroupWebApi}PlanManage/startCommonTask/ISpecialFeedBackInformation`,
  displayStatusMobile: `${BrantelGroupWebApi}PlanManageV2/DisplayStatusMobile/Get`,
} as const;
