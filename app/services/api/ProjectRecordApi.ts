import { bases } from './bases';

const { ProjectReportUrl } = bases;

export const ProjectRecordApi = {
  getProjesctList: `${ProjectReportUrl}/GetEstabRecords`,
  getProjesctDetail: `${ProjectReportUrl}/GetEstabRecord`,
  getBusinessTypes: `${ProjectReportUrl}/GetBusinessTypes`,
  getProjectRecordStages: `${ProjectReportUrl}/GetProjectRecordStages`,
  checkPermission: `${ProjectReportUrl}/CheckPermission`,
  getCommunications: `${ProjectReportUrl}/GetCommunications`,
  saveCommunication: `${ProjectReportUrl}/SaveCommunication`,
  getNations: `${ProjectReportUrl}/GetNations`,
  getProvinces: `${ProjectReportUrl}/GetProvinces`,
  getCitys: `${ProjectReportUrl}/GetCitys`,
  saveEstabRecord: `${ProjectReportUrl}/SaveEstabRecord`,
} as const;
