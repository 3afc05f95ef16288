import { bases } from './bases';

const { BrantelGroupWebApi } = bases;

export const FigureScheduleApi = {
  getResource: `${BrantelGroupWebApi}PlanManageV2/GraphicProgressMobile/GetResource`,
  get: `${BrantelGroupWebApi}PlanManageV2/GraphicProgressMobile/Get`,
  create: `${BrantelGroupWebApi}PlanManageV2/GraphicProgressMobile/Create`,
  delete: `${BrantelGroupWebApi}PlanManageV2/GraphicProgressMobile/Delete`,
  update: `${BrantelGroupWebApi}PlanManageV2/GraphicProgressMobile/Update`,
  saveFile: `${BrantelGroupWebApi}PlanManageV2/Material/SaveFileByStream`,
} as const;
