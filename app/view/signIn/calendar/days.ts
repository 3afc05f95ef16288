import type { DateInfo } from '@app/components/calendar/holidayCalendar';
import { twoDigits } from '@app/services/tools/days';

/** Clocking in, or out, on one day. */
export interface PunchEntry {
  isPunch?: boolean;
  isValid?: boolean;
  /** Name of the place whose range holds the punch. */
  standardAddress?: string;
  punchAddress?: string;
  punchTime?: string;
  /** Late, or early. */
  isRegular?: boolean;
  /** Made outside the range. */
  isUnusual?: boolean;
  unusualType?: string;
  unusualDesc?: string;
  /** "2": the explanation can still be changed. */
  descStatus?: string;
  code?: string;
}

export interface AttendanceDayRecord {
  day: string;
  /** Absent when nobody clocked in, or out. */
  am?: PunchEntry | null;
  pm?: PunchEntry | null;
}

export interface AttendanceDay extends DateInfo {
  day: string;
  am: PunchEntry;
  pm: PunchEntry;
  /** The day as the server wrote it, which is how it takes an explanation. */
  punchDate: string;
  /** The server could not be asked. */
  isLocalData?: boolean;
}

export type Tone = 'red' | 'amber' | 'blue';

const isMarked = ({ isUnusual, isRegular }: PunchEntry) => !!isUnusual || !!isRegular;
const isAbnormal = ({ isUnusual, unusualType }: PunchEntry) => !!isUnusual || !!unusualType;
const toneOf = (half: PunchEntry): Tone => (isAbnormal(half) ? 'blue' : 'amber');

interface DayStatus {
  text: string;
  tone: Tone;
  dot?: Tone;
}

const punched = (half: PunchEntry, irregular: string) =>
  isAbnormal(half) ? (half.unusualType ?? '') : irregular;

/** What a day's cell says under its number. Only a workday that is over says something. */
export function statusOf(
  { am, pm, isWorkDay, isLocalData, day }: AttendanceDay,
  today: string,
): DayStatus | undefined {
  if (!isWorkDay || day >= today) return undefined;
  if (!am.isPunch && !pm.isPunch) return isLocalData ? undefined : { text: '未打卡', tone: 'red' };
  if (!am.isPunch) {
    const dot = isAbnormal(pm) ? 'blue' : pm.isRegular ? 'amber' : undefined;
    return { text: '未签到', tone: 'red', dot };
  }
  const status: DayStatus = isMarked(am)
    ? {
        text: punched(am, '迟到'),
        tone: toneOf(am),
        dot: !pm.isPunch ? 'red' : isMarked(pm) ? toneOf(pm) : undefined,
      }
    : !pm.isPunch
      ? { text: '未签退', tone: 'red' }
      : { text: isMarked(pm) ? punched(pm, '早退') : '', tone: toneOf(pm) };
  return status.text ? status : undefined;
}

/** Whether the explanations of a day can still be written: in its own month, and on the first day of the next one. */
export function isOpenFor(day: string, today: string) {
  if (day.slice(0, 7) === today.slice(0, 7)) return day <= today;
  if (!today.endsWith('-01')) return false;
  const [year, month] = today.split('-').map(Number);
  const before = month === 1 ? `${year - 1}-12` : `${year}-${twoDigits(month - 1)}`;
  return day.startsWith(before);
}

export interface HalfDetail {
  place?: string;
  placeTone?: Tone;
  time?: string;
  location?: string;
  mark?: string;
  /** Hidden: there is nothing to blame yet, but something can be explained beforehand. Plain: nobody had to come. */
  markLook?: 'hidden' | 'plain';
  /** Of the mark and of the circle before the name; absent: as the other texts. */
  tone?: Tone;
  explanation?: string;
  canExplain?: boolean;
}

const ASK = '请填写原因说明';

/** What is told of one half of a day, when it is chosen. */
export function detailOf(half: PunchEntry, isOff: boolean, isOpen: boolean): HalfDetail {
  const missing = isOff ? '未签退' : '未签到';
  const asked = { explanation: isOpen ? ASK : '', canExplain: isOpen };
  if (!half.isPunch) return { place: missing, placeTone: 'red', mark: missing, tone: 'red', ...asked };
  const {
    standardAddress,
    isValid,
    punchTime,
    punchAddress = '',
    unusualDesc,
    descStatus,
    unusualType,
  } = half;
  const isPlaced = !!standardAddress || !!isValid;
  const mark = isAbnormal(half) ? unusualType : half.isRegular ? (isOff ? '早退' : '迟到') : undefined;
  return {
    place: standardAddress || (isValid ? '不在打卡范围内' : missing),
    placeTone: standardAddress ? undefined : 'red',
    time: isPlaced ? punchTime : undefined,
    location: punchAddress,
    mark,
    tone: isMarked(half) || isAbnormal(half) ? toneOf(half) : undefined,
    ...(unusualDesc ? { explanation: unusualDesc, canExplain: descStatus === '2' } : asked),
  };
}
