import type { SealPathEntry } from '@app/components/sealForm/records';
import type { SealForm } from '@app/components/sealForm/SealFormPage';
import { globals } from '@app/services/globals';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import dayjs from 'dayjs';
import { type ApprovalNode, sentNodes } from './nodes';

/** What the keeper's records say of a seal. */
export interface SealInfo {
  code: string;
  cnName: string;
  categoryName: string;
  custodianUser?: { ID: string; DisplayName: string };
}

export interface LendingForm extends SealForm {
  /** For which the applicant asks; the main one approves. */
  businessOrgId?: string;
  info?: SealInfo;
  /** The way to the seal, where its pop-up opens again. */
  path: SealPathEntry[];
  printData?: { approvalUserName: string; approvalUserID: string };
  useTime: string;
  planBorrowTime: string;
  planReturnTime: string;
  reason: string;
  mainOrg: string;
  nodes: ApprovalNode[];
}

const SHORT_TERM = '短期(24小时内,每周五17:00前归还)';

const EARLIEST = '08:30';
const LATEST = '17:00';

/** Of a time such as "2026-03-05 09:00". */
export function isKeeperThere(time: string) {
  const [, ofDay] = time.split(' ');
  return ofDay >= EARLIEST && ofDay <= LATEST;
}

export function newLending(): LendingForm {
  const today = dayjs().format('YYYY-MM-DD');
  return {
    isHaveProject: false,
    path: [],
    useTime: SHORT_TERM,
    planBorrowTime: `${today} ${EARLIEST}`,
    planReturnTime: `${today} ${LATEST}`,
    reason: '',
    mainOrg: '',
    nodes: [],
  };
}

/** A draft of an earlier day does not ask for a time that has passed. */
export function withTimesToCome(form: LendingForm): LendingForm {
  const { planBorrowTime, planReturnTime } = newLending();
  if (form.planBorrowTime >= planBorrowTime) return form;
  const isLater = form.planReturnTime > planReturnTime;
  return { ...form, planBorrowTime, planReturnTime: isLater ? form.planReturnTime : planReturnTime };
}

export function problemOf(form: LendingForm): string | undefined {
  if (!form.userOrg?.orgnizationName) return `请选择${texts.userBusinessOrgText}`;
  if (!form.info) return texts.hintSelectSealName;
  if (form.isHaveProject && !form.projectData) return '请选择项目';
  if (!form.printData) return `请选择${texts.printmMnitor}`;
  if (form.planReturnTime <= form.planBorrowTime) return '请核对时间';
  if (!form.reason) return `请填写${texts.whyOut}`;
  return form.mainOrg ? undefined : `请填写${texts.receiverUnitText}`;
}

const timeCodeOf = ({ useTime }: LendingForm) => (useTime === SHORT_TERM ? '1' : '2');

/** By what the server proposes who approves; always for the main organisation. */
export function approversQuery(form: LendingForm) {
  const { isHaveProject, printData, info } = form;
  const line = isHaveProject ? form.professionData : undefined;
  return {
    requestID: globals.userInfo?.id,
    userOrgId: form.userOrg?.id,
    useTime: timeCodeOf(form),
    isHaveProject,
    projectCode: (isHaveProject && form.projectData?.costCenter_ProjectCode) || '',
    projectRoleInfoName: line?.roleName ?? '',
    projectRoleCode: line?.aroleCode ?? '',
    projectPeriod: line?.projectPeriod ?? 0,
    professionalLineRoleCode: line?.code ?? '',
    ...(printData && { monitoringPeopleID: printData.approvalUserID }),
    ...(info && { sealCode: info.code }),
  };
}

export function sealBorrowRequest(form: LendingForm, businessOrgName?: string) {
  const { isHaveProject, projectData, seal, info, userOrg } = form;
  const line = isHaveProject ? form.professionData : undefined;
  return {
    requestID: globals.userInfo?.id,
    userOrgId: form.businessOrgId ?? userOrg?.id,
    userOrgName: businessOrgName ?? userOrg?.orgnizationName,
    useTimeCode: timeCodeOf(form),
    planBorrowTime: form.planBorrowTime,
    planReturnTime: form.planReturnTime,
    sealCode: info?.code,
    sealName: info?.cnName,
    corporationCode: seal?.corporationCode,
    corporationName: seal?.corporationName,
    sealCategoryCode: seal?.sealCategoryCode,
    sealCategoryName: seal?.sealCategoryName,
    custodianUserID: info?.custodianUser?.ID,
    monitoringPeopleID: form.printData?.approvalUserID,
    reason: form.reason,
    mainOrg: form.mainOrg,
    isHaveProject,
    // The server wants a false, and no empty text.
    projectCode: isHaveProject && projectData?.costCenter_ProjectCode,
    projectName: isHaveProject && projectData?.costCenter_ProjectName,
    projectRoleInfoCode: line?.roleCode ?? '',
    projectRoleInfoName: line?.roleName ?? '',
    projectRoleCode: line?.aroleCode ?? '',
    projectRoleName: line?.aroleName ?? '',
    projectPeriod: line?.projectPeriod ?? 0,
    projectPeriodName: line?.projectPeriodName ?? '',
    professionalLineRoleCode: line?.code ?? '',
    professionalLineRoleName: line?.name ?? '',
    sealApprovalCollection: sentNodes(form.nodes),
  };
}
