import { bases } from './bases';

const { SealApplicationUrl, sealCheckOut } = bases;

export const SealCheckOutApi = {
  LoadTipInfo: `${sealCheckOut}LoadTipInfo`,
  LoadSealInfo: `${sealCheckOut}LoadSealInfo`,
  LoadSealBorrowApprovers: `${sealCheckOut}LoadSealBorrowApprovers`,
  LoadUseTimeList: `${sealCheckOut}LoadUseTimeList`,
  urlForSealTree: `${SealApplicationUrl}GetSealTree`,
  urlForSealOrg: `${SealApplicationUrl}GetOrgByUserID`,
  urlForSealApprovalCollection: `${SealApplicationUrl}GetSealApprovalCollection`,
  urlForSubmit: `${sealCheckOut}StartStampMobile`,
  urlForCheckPermission: `${sealCheckOut}LogonValidate`,
  searchSeal: `${SealApplicationUrl}GetSealList`,
  projectApi: `${sealCheckOut}GetProjectList`,
  LoadApproverCount: `${sealCheckOut}LoadApproverCount`,
  professionLineApi: `${SealApplicationUrl}GetProjectStageByUser`,
  projectHavePerson: `${SealApplicationUrl}GetProjectHavePerson`,
  StartUpSealBorrowProcess: `${sealCheckOut}StartUpSealBorrowProcess`,
} as const;
