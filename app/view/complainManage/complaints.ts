import { globals } from '@app/services/globals';
import type { Refusal } from '@app/services/request/ask';

export interface ComplaintListItem {
  code: string;
  jobNumber?: string | null;
  problemNo?: string | null;
  /** 1 of a home, 0 of an office or a shop. */
  houseType?: number;
  /** 2: the project is not online yet; 0: its tasks can only be assigned. */
  sourceType?: number;
  projectName?: string;
  stageName?: string;
  buildingName?: string;
  houseNo?: string;
  contactName?: string;
  creator?: string;
  receiveDate?: string;
}

export const isResidential = ({ houseType }: ComplaintListItem) => !!houseType;

/** The server names a complaint by all three: problems of one work order may share a code. */
export const keyOf = ({ code, jobNumber, problemNo }: ComplaintListItem) =>
  [code, jobNumber, problemNo].join('/');

/** One of the fields is called `constructor`, which every object has. */
export const fieldOf = (record: Record<string, any>, field: string) =>
  Object.hasOwn(record, field) ? record[field] : undefined;

/** By what every request names the complaint. A field that it lacks is left out. */
export function keysOf({ code, jobNumber, problemNo }: ComplaintListItem) {
  const keys = { Code: code, JobNumber: jobNumber, ProblemNo: problemNo };
  return Object.fromEntries(
    Object.entries(keys).filter(([, value]) => value !== null && value !== undefined),
  );
}

/** The same for what changes a complaint. */
export const bodyKeysOf = (complaint: ComplaintListItem) => ({
  Code: complaint.code,
  JobNumber: complaint.jobNumber,
  ProblemNo: complaint.problemNo,
  HouseType: complaint.houseType,
});

/** Why there is nothing to show: an answer without any content is no failure of the network. */
export const reasonOf = ({ message, isTold, body }: Refusal) =>
  isTold || body === undefined ? message : '数据错误，请稍后重试';

/** Who does it, as the homes of the complaints name the user. */
export const agent = () => ({
  AgentCode: globals.userInfo?.open_id ?? '',
  AgentName: globals.userInfo?.displayName,
});

export interface ComplaintTask {
  code: string;
  /** 1 product quality, 2 customer service, 3 planning and design. */
  complainType: number;
  spaceLayout?: string;
  problemCategory?: string;
  problemDescribe?: string;
  remarks?: string;
  /** Workers are to be sent. */
  isDispatch?: boolean;
  /** 1: of a project that is not online, it can no longer be changed. */
  handleState?: number;
}

export interface ComplaintSubProcess {
  code: string;
  /** 0 running, 1 finished, 2 cancelled or closed. */
  state: number;
  taskType: number;
  assignPersonnelName?: string;
  startTime?: string;
  assignCompletionTime?: string;
  finishTime?: string;
}

export interface ComplaintHomeDetail {
  taskCollection?: ComplaintTask[] | null;
  subProcessCollection?: ComplaintSubProcess[] | null;
  subProcessCount?: number;
  goingSubProcessCount?: number;
  isValidComplaint?: boolean | null;
}

export const QUALITY = 1;
export const SERVICE = 2;
export const PLANNING = 3;

const classes: Record<number, string> = { 1: '产品质量类', 2: '客户服务', 3: '规划设计类' };
export const _getStrComplainType = (complainType: number) => classes[complainType] ?? String(complainType);
