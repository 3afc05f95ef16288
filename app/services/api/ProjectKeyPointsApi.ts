import { bases } from './bases';

const { BrantelGroupWebApi } = bases;

export const ProjectKeyPointsApi = {
  getPlan: `${BrantelGroupWebApi}PlanManageV2/MyPlanMobile/GetEngineeringPlanMobile`,
  getTask: `${BrantelGroupWebApi}PlanManageV2/MyPlanMobile/GetMobileEngineeringPlanTask`,
  getFile: `${BrantelGroupWebApi}PlanManageV2/MyPlanMobile/GetEngineeringFileInformation`,
  queryBuilding: `${BrantelGroupWebApi}PlanManageV2/MyPlanMobile/GetEngineeringPlanTaskBuilding`,
  feedBack: `${BrantelGroupWebApi}PlanManageV2/MyPlanMobile/EngineeringFeedBackInformation`,
  saveFile: `${BrantelGroupWebApi}PlanManageV2/Material/SaveFileByStream`,
} as const;
