import { bases } from './bases';

const { ImportantDocumentUrl, MainUrl, NotificationUrl, TROfficeApi } = bases;

export const NewsCenterApi = {
  urlNewsCenterList: `${TROfficeApi}News/GetNewsList`,
  urlNewsCenterDetail: `${TROfficeApi}News/GetNewsDetail`,
  urlNewsDetailCollect: `${TROfficeApi}UserFav/InformationFav`,
  urlNewsDetailDianzan: `${TROfficeApi}News/CommentPointOfPraise`,
  urlNewsDetailComment: `${TROfficeApi}News/SubmitComment`,
  urlNewsSearch: `${TROfficeApi}News/Search`,
  urlGetCompany: `${TROfficeApi}News/GetCompanyList`,
  urlGetNoticeList: `${NotificationUrl}GetNoticeList`,
  urlGetImpNoticeList: `${NotificationUrl}GetImportantNoticeList`,
  urlImportantDocumentDetail: `${ImportantDocumentUrl}GetNoticeDetail`,
  detailForPartyNotices: `${ImportantDocumentUrl}GetPartyNoticeDetail`,
  getFileStream: `${MainUrl}Notification/GetFileStream`,
} as const;
