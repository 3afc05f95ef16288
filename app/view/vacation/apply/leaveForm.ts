import { twoDigits } from '@app/services/tools/days';
import dayjs from 'dayjs';

/** Absent: a new application. */
export type LeaveTask = 'change' | 'cancel' | undefined;

export interface LeaveBalance {
  attendenceItemName: string;
  year: string | number;
  totalDays: number;
  remainingDays: number;
}

/** What the server knows of the user, and in the other tasks of the leave. Lists that are empty may be null. */
export interface LeaveApplyModel {
  beginWorkDate?: string;
  employedDate?: string;
  regularDate?: string;
  workcity?: string;
  socialSecurityCity?: string;
  annualLeaveInfoColl?: LeaveBalance[] | null;
  isAssignmentUser?: boolean;
  assignmentLeaveInfoColl?: LeaveBalance[] | null;
  attendenceItems?: Array<{
    attendenceItemName: string;
    attendenceItemCode: string;
    needAttachment?: boolean;
  }> | null;
  attendenceFrequencyDetails?: Array<{ nickName: string; code: string }> | null;
  unitCode?: string;
  childrenInfoModels?: Array<{ cnName: string; birthday: string }> | null;
  leaves?: Array<{
    attendenceItemName: string;
    startDate: string;
    startTypeName: string;
    endDate: string;
    endTypeName: string;
    daysCount?: number;
    remark: string;
    masterCode: string;
  }>;
}

export interface HalfDayChoice {
  label: string;
  value: string;
  code: string;
}

export interface LeaveTypeChoice extends HalfDayChoice {
  needFile?: boolean;
}

declare module '@app/services/globals' {
  interface Globals {
    /** While the form is open: the records above it can be narrowed down to one of these. */
    vacationTypePickData?: LeaveTypeChoice[];
  }
}

/** One kind of leave over one span, as it stands in the form. */
export interface VacationItemRecord {
  /** Tells the items apart while they come and go. */
  id: number;
  /** The name of the type, alone in its list, as the picker has it. */
  type: string[];
  /** Year, month, day and the name of the half-day. */
  start: string[];
  end: string[];
  /** Counted by the server. */
  day: number | '';
  /** That count is under way. */
  fetching?: boolean;
}

export interface NotifiedPerson {
  checked: true;
  displayName: string;
  fullPath: string;
  id: string;
  objectClass: 'USERS';
  objectType: string;
}

/** What is sent with a picture, and where it lies on the phone. */
export interface PictureEntry {
  filePath: string;
  scale: number;
  width: number;
  height: number;
  objectKey: string;
}

/** What the user has entered. */
export interface LeaveEntries {
  leaves: VacationItemRecord[];
  remark: string;
  cancelReason: string;
  notify: NotifiedPerson[];
  files: PictureEntry[];
}

/** An unfinished application with all that its form needs to open again. */
export interface LeaveFormDraft {
  globalData: { vacationModel?: LeaveApplyModel };
  thisData: {
    nounToasted: boolean;
    /** It was sent, and nobody knows whether it has arrived. */
    isPerhapsSent?: boolean;
  };
  stateData: LeaveEntries;
}

export const newItem = (id: number): VacationItemRecord => ({ id, type: [], start: [], end: [], day: '' });

export const noEntries: LeaveEntries = {
  leaves: [newItem(0)],
  remark: '',
  cancelReason: '',
  notify: [],
  files: [],
};

export const isUntouched = ({ leaves, remark, cancelReason, notify, files }: LeaveEntries) =>
  !remark &&
  !cancelReason &&
  !notify.length &&
  !files.length &&
  leaves.every(({ type, start, end, day }) => !type.length && !start.length && !end.length && !day);

const momentOf = (date?: string, half = '') => (date ? [...date.split('-'), half] : []);

export const itemsOf = ({ leaves = [] }: LeaveApplyModel): VacationItemRecord[] =>
  leaves.map((leave, id) => ({
    id,
    type: leave.attendenceItemName ? [leave.attendenceItemName] : [],
    start: momentOf(leave.startDate, leave.startTypeName),
    end: momentOf(leave.endDate, leave.endTypeName),
    day: leave.daysCount ?? '',
  }));

interface DateOption {
  label: string;
  value: string;
  children: readonly (DateOption | HalfDayChoice)[];
}

const numbered = (count: number, childrenOf: (at: number) => DateOption['children']): DateOption[] =>
  Array.from({ length: count }, (_, at) => {
    const value = twoDigits(at + 1);
    return { label: value, value, children: childrenOf(at) };
  });

/** Last year, this one and the next, down to the half-days. */
function leaveDates(halves: readonly HalfDayChoice[], thisYear = dayjs().year()): DateOption[] {
  if (!halves.length) return [];
  return [thisYear - 1, thisYear, thisYear + 1].map((year) => ({
    label: String(year),
    value: String(year),
    children: numbered(12, (month) => numbered(dayjs(new Date(year, month)).daysInMonth(), () => halves)),
  }));
}

/** What the pickers of the items offer. */
export function choicesOf({ attendenceItems, attendenceFrequencyDetails }: LeaveApplyModel = {}) {
  // They are known by their names: without one there is nothing to choose.
  const isNamed = ({ value }: HalfDayChoice) => !!value;
  const halves = (attendenceFrequencyDetails ?? [])
    .map(({ nickName, code }) => ({ label: nickName, value: nickName, code }))
    .filter(isNamed);
  const types = (attendenceItems ?? [])
    .map(
      ({ attendenceItemName, attendenceItemCode, needAttachment }): LeaveTypeChoice => ({
        label: attendenceItemName,
        value: attendenceItemName,
        code: attendenceItemCode,
        needFile: needAttachment,
      }),
    )
    .filter(isNamed);
  return { types, halves, dates: leaveDates(halves) };
}
