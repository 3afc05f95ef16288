import { bases } from './bases';

const { BrantelGroupWebApi, WorkReport } = bases;

export const WorkReportApi = {
  editTemplate: `${WorkReport}WorkReportTemplateEdit`,
  templateList: `${WorkReport}GetList`,
  deleteTemplate: `${WorkReport}DeleWorkReportTemplate`,
  getReportList: `${WorkReport}GetWorkReportList`,
  changeStatus: `${WorkReport}ChangeWorkReportStatus`,
  addReport: `${WorkReport}WorkReportAdd`,
  deleteWorkReport: `${WorkReport}DeleWorkReport`,
  reportForward: `${WorkReport}WorkReportForward`,
  reportDetail: `${WorkReport}GetWorkReportDetails`,
  exportWorkReport: `${WorkReport}ExportWorkReport`,
  getRSPerson: `${WorkReport}GetRSPerson`,
  getWorkReportList: `${WorkReport}GetWorkReportList`,
  searchProject: `${BrantelGroupWebApi}LandObtainedV2/V3/DomainExclusiveJoint/InvestmentFollowForPelvaro/GetInvestmentProjectInfoByUserCode`,
  projectInfo: `${BrantelGroupWebApi}LandObtainedV2/V3/DomainExclusiveJoint/InvestmentFollowForPelvaro/GetInvestmentProjectInfoByProjectCode`,
  updateInvestReport: `${BrantelGroupWebApi}LandObtainedV2/V3/DomainExclusiveJoint/InvestmentFollowForPelvaro/UpdateProjectWeeklyReport`,
} as const;
