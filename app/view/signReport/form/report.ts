/*
 * Describes a report as the form holds and stores it, and turns it into the body of the request.
 * It begins with `newReport`, is checked by `problemOf` and is converted by `reportRequest`, to
 * which the caller supplies the organisation's code and the files already uploaded. The title
 * exists in two shapes, the bare subject while it is edited and the full sentence otherwise. The
 * functions leave their arguments unchanged.
 */
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import type { PickedItem } from '@app/services/native/types';
import { today } from '@app/services/tools/days';
import type {
  ApprovalStep,
  AttachmentEntry,
  FaceProjectRecord,
  PersonEntry,
  SealUseRecord,
} from '../records';
import type { UploadedFile } from './uploadAttachments';

/** Stored as a draft under these names. */
export interface SignReport {
  title: string;
  /** Both are empty until the user has chosen one: the main organisation stands in. */
  orgnizationName: string;
  orgnizationCode: string;
  content: string;
  decision: string;
  remarks: string;
  /**
   * This flag decides, not the record below: an answer can remain after the switch has been turned
   * off. `businessOriented` works the same way.
   */
  sealNeeded: boolean;
  sealApplicationData?: SealUseRecord;
  businessOriented: boolean;
  businessOrientedData?: FaceProjectRecord;
  informedPerson: PersonEntry[];
  procedure: ApprovalStep[];
  images: AttachmentEntry[];
  /** It was sent, and nobody knows whether it has arrived. */
  isPerhapsSent?: boolean;
}

/**
 * Each call makes new lists, so no two reports share one. The page also uses it to fill gaps in a
 * stored draft.
 */
export const newReport = (): SignReport => ({
  title: '',
  orgnizationName: '',
  orgnizationCode: '',
  content: '',
  decision: '',
  remarks: '',
  sealNeeded: false,
  businessOriented: false,
  informedPerson: [],
  procedure: [],
  images: [],
});

export interface Organization {
  value: string;
  text: string;
  /** 0 marks the user's main post. */
  optionVal: number | string;
}

/** What the user has chosen, or else where their main post is. */
export function organizationOf(
  { orgnizationCode: value, orgnizationName: text }: SignReport,
  organizations: readonly Organization[] = [],
): Pick<Organization, 'value' | 'text'> {
  // `String` makes the number 0 and the text "0" equal, and of several main posts the last one
  // counts. A chosen code goes before it; with neither, the report's own code and name are
  // returned as they are.
  const main = organizations.findLast(({ optionVal }) => String(optionVal) === '0');
  return value || !main ? { value, text } : main;
}

const [BEFORE, BEHIND] = ['关于', '的事项确认'];

/** What the user edits: the subject alone. */
export function subjectOf(title: string) {
  // Each end is cut once and independently of the other: 关于采购的事项确认 becomes 采购, and so does 关于采购.
  const start = title.endsWith(BEHIND) ? title.slice(0, -BEHIND.length) : title;
  return start.startsWith(BEFORE) ? start.slice(BEFORE.length) : start;
}

export function titleOf(subject: string) {
  // Cutting first prevents a double frame: 采购 and 关于采购的事项确认 both give 关于采购的事项确认. A subject of
  // blanks gives an empty text, which `problemOf` takes for a missing title.
  const bare = subjectOf(subject);
  return bare.trim() && BEFORE + bare + BEHIND;
}

export function problemOf(report: SignReport): string | undefined {
  const { sealNeeded, businessOriented, businessOrientedData, procedure } = report;
  // The order decides which problem is told first. All conditions are worked out before the
  // search, so each one has to cope with missing data even if an earlier one already holds.
  const problems: Array<[isThere: boolean, text: string]> = [
    [!titleOf(report.title), '标题不能为空'],
    [!report.content.trim(), '主要内容不能为空'],
    [!report.decision.trim(), '决策事项不能为空'],
    [sealNeeded && !report.sealApplicationData, '印章信息为空'],
    [sealNeeded && !report.images.length, '发起印章时，附件不能为空'],
    [businessOriented && !businessOrientedData, '项目/业务数据为空'],
    [businessOriented && (businessOrientedData?.projectCode ?? null) === null, '项目/业务数据不完善'],
    [!procedure.length, '审批流程不能为空'],
    [procedure.some(({ approvalUser }) => !approvalUser?.length), '审批人员不能为空'],
  ];
  return problems.find(([isThere]) => isThere)?.[1];
}

/**
 * An absent list gives an empty one, so a step without second approvers still sends a list.
 */
const idsOf = (persons: readonly PersonEntry[] = []) => persons.map(({ id }) => id);

/**
 * Parts that are off leave their keys out altogether. `isSeal` is sent in either case, whereas
 * `isProject` appears only together with a project.
 */
export function reportRequest(report: SignReport, orgCode: string, files: readonly UploadedFile[]) {
  const { content, sealNeeded, sealApplicationData: sealInfo, businessOrientedData: project } = report;
  return {
    creatorCode: globals.userInfo?.id,
    createTime: today(),
    orgCode,
    title: titleOf(report.title),
    abstract: content,
    exAbstract: content,
    explain: report.decision,
    Description: report.remarks,
    isSeal: sealNeeded,
    ...(sealNeeded && { alongSealOrMoreSeal: sealInfo?.singleSeal ? 'Along' : 'More', sealInfo }),
    ...(files.length > 0 && { files }),
    ...(report.businessOriented &&
      project && {
        isProject: true,
        projectName: project.projectName,
        projectCode: project.projectCode,
        meetingTypeCode: project.meetingTypeCode,
        meetingTypeName: project.meetingTypeName,
        projectProfessionalLineName: project.projectProfessionalLineName,
        projectProfessionalLineCode: project.projectProfessionalLineCode,
      }),
    circulator: idsOf(report.informedPerson),
    segmentList: report.procedure.map(({ activityName, approvalUser, secondaryApproverUser }) => ({
      name: activityName,
      approver: idsOf(approvalUser),
      secondaryApprover: idsOf(secondaryApproverUser),
    })),
  };
}

/** What has no folder or no ending is taken for a document. */
export const lastPart = (path: string, mark: '/' | '.') =>
  path.includes(mark) ? path.slice(path.lastIndexOf(mark) + 1) : 'pdf';

export function attachmentOf({ filePath, absoluteFilePath }: PickedItem): AttachmentEntry {
  const address = filePath.includes('file://') ? filePath : `file://${filePath}`;
  return {
    filePath,
    url: Platform.OS === 'ios' ? absoluteFilePath || filePath : address,
    fileName: lastPart(filePath, '/'),
  };
}
