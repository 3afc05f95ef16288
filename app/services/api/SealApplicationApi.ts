import { bases } from './bases';

const { SealApplicationUrl } = bases;

export const SealApplicationApi = {
  urlForSealTree: `${SealApplicationUrl}GetSealTree`,
  urlForSealOrg: `${SealApplicationUrl}GetOrgByUserID`,
  urlForSealApprovalCollection: `${SealApplicationUrl}GetSealApprovalCollection`,
  urlForSubmit: `${SealApplicationUrl}StartStampMobile`,
  urlForCheckPermission: `${SealApplicationUrl}LogonValidate`,
  searchSeal: `${SealApplicationUrl}GetSealList`,
  projectApi: `${SealApplicationUrl}GetProjectList`,
  professionLineApi: `${SealApplicationUrl}GetProjectStageByUser`,
  projectHavePerson: `${SealApplicationUrl}GetProjectHavePerson`,
} as const;
