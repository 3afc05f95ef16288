import type { PickedPerson } from '@app/services/native/types';

/** Which seals a report is to be stamped with, and how often. */
export interface SealUseRecord {
  /** Or several of one kind that belong to one company. */
  singleSeal: boolean;
  /** Of several: the company's own seals, and not those of its projects. */
  sealMore_companySeal?: boolean;
  stampNumber: number;
  /** Codes and names of several seals are joined by ";". */
  id: string;
  displayName: string;
  sealCategoryCode: string;
  sealCategoryName: string;
  corporationCode: string;
  corporationName: string;
  custodianUser: string;
}

/** The project that a report is about. */
export interface FaceProjectRecord {
  projectName: string;
  projectCode: string;
  meetingTypeCode: string;
  meetingTypeName: string;
  /** Only when the budget speciality takes part. */
  isTransfer?: true;
  /** Each name and each code is followed by ";". */
  projectProfessionalLineName: string;
  projectProfessionalLineCode: string;
}

export interface SignProjectItem {
  devProjectName: string;
  invProjectName: string;
  cityName: string;
  orgName: string;
  projectCode: string;
  [field: string]: unknown;
}

/** Of common approvals the server gives less. */
export type PersonEntry = Partial<PickedPerson> & { id: string };

export interface ApprovalStep {
  activityName: string;
  approvalUser?: PersonEntry[];
  secondaryApproverUser?: PersonEntry[];
}

/** A picture on the phone. */
export interface AttachmentEntry {
  filePath: string;
  url: string;
  fileName: string;
}
