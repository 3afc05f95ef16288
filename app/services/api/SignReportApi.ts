import { bases } from './bases';

const {
  SealApplicationUrl,
  SealApplicationUrlNew,
  SignReportUploadService,
  SingReport,
  SingReportSeal,
  TravelApply,
  TRPlatApi,
} = bases;

export const SignReportApi = {
  urlForPosition: `${TravelApply}GetOrgByUserID`,
  urlForSignSealTree: `${SealApplicationUrl}GetSealTree`,
  urlForSealList: `${SealApplicationUrlNew}GetSealList`,
  urlForProjectList: `${SealApplicationUrlNew}GetProjectInfo`,
  urlForProjectMeetingList: `${SingReport}GetProjectMeetingTypeList`,
  urlForMajorTree: `${SingReport}GetProjectProfessionalLine`,
  urlForApprovaList: `${SingReport}GetSignQuoteOftenApprovaList`,
  urlForApprovaData: `${SingReport}GetSignQuoteOftenApprovaData`,
  newFileUploadFiles: `${TRPlatApi}FileService/fileupload/UploadFile`,
  urlForSubmitSeal: `${SingReport}StarteSignQuote`,
  sigeReportImageDownLoadURL: `${SignReportUploadService}FileService/fileDownLoad/DownLoadFile`,
  searchSignSeal: `${SealApplicationUrl}GetSealList`,
  urlForMoreSealList: `${SingReportSeal}LoadChildren`,
} as const;
