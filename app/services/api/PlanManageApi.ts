import { bases } from './bases';

const { BrantelGroupWebApi } = bases;

export const PlanManageApi = {
  getMyPlan: `${BrantelGroupWebApi}PlanManage/myPlan/GetMyPlan`,
  getMyPlanDetail: `${BrantelGroupWebApi}PlanManage/planDetail/GetProjectPlanDetail`,
  getMyPlanDetailForFeedback: `${BrantelGroupWebApi}PlanManage/planDetail/GetProjectPlanTaskDetail`,
  getImagesForDetail: `${BrantelGroupWebApi}PlanManage/startCommonTask/GetFILEFileInformation`,
  uploadImageForPM: `${BrantelGroupWebApi}PlanManage/startCommonTask/SaveHttpPostedFile`,
  submitForPMFeedback: `${BrantelGroupWebApi}PlanManage/startCommonTask/ISubmissionFeedBackInformation`,
} as const;
