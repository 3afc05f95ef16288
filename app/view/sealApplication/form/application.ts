/*
 * Holds the data of a seal application and the rules on it, without any user interface. newForm
 * and newDocument give the starting state, problemOf and chainProblem name the first thing that is
 * missing, and chainQuery and sealUseRequest turn the form into what the server receives. Both of
 * these draw on projectOf, so the approvers are asked for with the same project data that is later
 * sent.
 */
import type { ChosenPicture } from '@app/components/photoPicker';
import type { SealForm } from '@app/components/sealForm/SealFormPage';
import { globals } from '@app/services/globals';
import type { PickedPerson } from '@app/services/native/types';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { generalTools } from '@app/services/tools/generalTools';
import { toChineseNumber } from '../shared/chineseNumber';

/** One document to be stamped. */
export interface SealDocument {
  /**
   * Made once by newDocument. Changes and deletions find the document by it, and it is sent along
   * with the request.
   */
  key: string;
  /**
   * The name typed by the user, not that of the picture, which stands in attachmentsMobile.
   */
  fileName: string;
  /**
   * A whole number from 1 upwards, as copiesOf returns it.
   */
  stampNumber: number;
  /** Exactly one; without an address it has not been uploaded. */
  attachmentsMobile: [{ fileName: string; fileExtension: string; filePath: string }];
  /** Stays on the phone. */
  imageslist?: ChosenPicture[];
  /** The same: its picture is on the way. */
  isSending?: boolean;
}

/** A step of the approval. The second one is the applicant's to choose. */
export interface SealApprovalEntry {
  approvalID: string;
  approvalCnName: string;
  approvalUserName: string;
  approvalUserID: string;
  /**
   * Further fields of the server are carried along untouched and go back to it in
   * sealApprovalCollection.
   */
  [field: string]: unknown;
}

/**
 * Counted from 0, so this is the second step.
 */
export const CHOSEN_STEP = 1;
/**
 * The approvalID by which lacksPrincipal finds its step, wherever that stands in the chain.
 */
const PRINCIPAL = 'SQRYWZZFZR';

export interface SealUseForm extends SealForm {
  sealTitleParam: string;
  requestReason: string;
  principalReceiverUnit: string;
  /** Whether the project has its person; unknown until the server has said so. */
  projectHavePerson?: boolean;
  /**
   * Empty until the server has answered. The order matters, as steps are told apart by their
   * position.
   */
  chain: SealApprovalEntry[];
  /**
   * The approver as the picker returned it; set and cleared together with the name in the second
   * step.
   */
  person?: PickedPerson;
  documents: SealDocument[];
}

export const newDocument = (): SealDocument => ({
  key: generalTools.GUID(),
  fileName: '',
  stampNumber: 1,
  attachmentsMobile: [{ fileName: '', fileExtension: '', filePath: '' }],
});

/**
 * Starts with one document, since the form must hold at least one.
 */
export const newForm = (): SealUseForm => ({
  sealTitleParam: '',
  requestReason: '',
  principalReceiverUnit: '',
  isHaveProject: false,
  chain: [],
  documents: [newDocument()],
});

/**
 * isSending need not be looked at: an upload wipes filePath when it starts and sets it on success.
 */
export const isDone = ({ fileName, attachmentsMobile }: SealDocument) =>
  !!fileName && !!attachmentsMobile[0].filePath;

/**
 * Looks at the id and not at the name. An empty chain gives false.
 */
export const lacksPrincipal = (chain: readonly SealApprovalEntry[]) =>
  chain.some(({ approvalID, approvalUserID }) => approvalID === PRINCIPAL && !approvalUserID);

/**
 * Position 1 is left out on purpose of chainProblem, which then names the step by its own
 * approvalCnName.
 */
const noPerson: Record<number, string> = {
  0: '风控不能为空，请联系客服',
  2: '登记人员不能为空，请联系客服',
};

/** What stands in the place of a missing name. The third step is told of in other words than it is refused with. */
export const missingName: Record<number, string> = {
  0: noPerson[0],
  [CHOSEN_STEP]: '请添加审批人员',
  2: '负责人不能为空，请联系客服',
};

/** What keeps the application from being sent. */
export function problemOf(form: SealUseForm): string | undefined {
  // The checks follow the order of the fields on the page, and the first hit is returned.
  if (!form.userOrg?.orgnizationName) return texts.hintSelectUseOrg;
  if (!form.seal) return texts.hintSelectSealName;
  if (!form.sealTitleParam) return texts.hintEditSealTitle;
  if (!form.requestReason) return texts.hintEditReason;
  if (!form.principalReceiverUnit) return texts.hintEditReceiverUnit;
  for (const [at, { fileName, attachmentsMobile, isSending }] of form.documents.entries()) {
    const place = toChineseNumber(at + 1);
    if (!fileName) return texts.hintInputFileName + place + texts.hintFileName;
    // Has to come before the check of the address, which is empty during an upload and would ask
    // for a picture already picked.
    if (isSending) return '图片正在上传，请稍候';
    if (!attachmentsMobile[0].filePath) return texts.hintUploadFileName + place + texts.hintFile;
  }
  return undefined;
}

export function chainProblem({ chain }: SealUseForm): string | undefined {
  if (!chain.length) return texts.fetchApproveError;
  // Just the first three steps are checked. For the names "甲" and "" the result is 1, noPerson has
  // no entry for it, and the message becomes 请添加 with the name of that step. A chain of fewer
  // steps passes if those present have names.
  const missing = chain.slice(0, 3).findIndex(({ approvalUserName }) => !approvalUserName);
  if (missing < 0) return undefined;
  return noPerson[missing] ?? `请添加${chain[missing].approvalCnName}`;
}

/**
 * With the project switched off it yields false, empty texts and 0, even if the form still holds a
 * project or a line.
 */
const projectOf = ({
  isHaveProject,
  projectData,
  professionData: chosen,
  projectHavePerson,
}: SealUseForm) => {
  const line = isHaveProject ? chosen : undefined;
  return {
    isHaveProject,
    isHaveProjectPerson: isHaveProject && !!projectHavePerson,
    projectCode: (isHaveProject && projectData?.costCenter_ProjectCode) || '',
    projectRoleInfoName: line?.roleName ?? '',
    projectRoleCode: line?.roleCode ?? '',
    projectPeriod: line?.projectPeriod ?? 0,
    projectLineCode: line?.code ?? '',
  };
};

/** By what the server works out who approves. Names are written into the address, and so encoded. */
export function chainQuery(form: SealUseForm) {
  // Without an organisation its two fields are left out altogether, while a missing seal gives
  // empty texts. The encoded projectRoleInfoName must stand after projectOf, whose plain value it
  // replaces.
  const { seal, userOrg } = form;
  return {
    requestID: globals.userInfo?.id,
    sealCode: seal?.id ?? '',
    sealName: encodeURIComponent(seal?.name ?? ''),
    sealCategoryCode: seal?.sealCategoryCode ?? '',
    sealCategoryName: encodeURIComponent(seal?.sealCategoryName ?? ''),
    ...(userOrg && {
      userOrgId: userOrg.id,
      userOrgName: encodeURIComponent(userOrg.orgnizationName),
    }),
    ...projectOf(form),
    projectRoleInfoName: encodeURIComponent(projectOf(form).projectRoleInfoName),
  };
}

/**
 * Names stay as they are here, unlike in chainQuery. The category code turns from "2" into the
 * number 2, and imageslist and isSending are taken out of each document because they concern just
 * the phone.
 */
export function sealUseRequest(form: SealUseForm) {
  const { isHaveProject, projectData, person, seal, documents } = form;
  const line = isHaveProject ? form.professionData : undefined;
  return {
    ...projectOf(form),
    projectApplyUseCode: person?.code || person?.id || null,
    projectName: (isHaveProject && projectData?.costCenter_ProjectName) || '',
    projectLineName: line?.name ?? '',
    projectPeriodName: line?.projectPeriodName ?? '',
    projectRoleName: line?.aroleName ?? '',
    principalReceiverUnit: form.principalReceiverUnit,
    requestUserCode: globals.userInfo?.id,
    requestReason: form.requestReason,
    sealTitleParam: form.sealTitleParam,
    sealCategoryCode: Number(seal?.sealCategoryCode),
    corporationCode: seal?.corporationCode,
    corporationName: seal?.corporationName,
    sealName: seal?.name,
    sealCode: seal?.id,
    sealApprovalCollection: form.chain,
    userOrg: form.userOrg,
    requestMaterialList: documents.map(({ imageslist: _, isSending: __, ...document }) => document),
  };
}

/** A typed number of copies, with what the user is told of it. */
export function copiesOf(typed: string): [copies: number, problem?: string] {
  // An empty text gives 0 here and no error; the last line lifts it to 1 without a message.
  const copies = Number(typed);
  if (Number.isNaN(copies)) return [1, texts.placeCheckDataIsNumber];
  // "100" is refused for its range. "1.5" also has three characters but is no integer, so it falls
  // through to the next message.
  if (typed.length > 2 && Number.isInteger(copies)) return [1, texts.placeCheckDataInRange];
  if (!Number.isInteger(copies)) return [1, texts.placeCheckDataIsInt];
  return [Math.max(1, copies)];
}
