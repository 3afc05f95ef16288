import { bases } from './bases';

const { ManagementReportUrl } = bases;

export const ManagementReportApi = {
  urlManagementReportList: `${ManagementReportUrl}GetList`,
  urlPublishComment: `${ManagementReportUrl}PublishComment`,
  urlManagementReportDetail: `${ManagementReportUrl}GetContent`,
  urlPraiseOfArticle: `${ManagementReportUrl}PraiseOfArticle`,
  urlPraiseOfComment: `${ManagementReportUrl}PraiseOfComment`,
} as const;
