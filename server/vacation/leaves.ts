/*
 * Holds the leaves of an account, checks new or changed ones and shapes them for the form and the
 * lists. The sample leaves are laid out around today's date, so they stay recent whenever the
 * server runs. Balances are not stored but worked out from the leaves each time; `problemWith`
 * uses this to try a leave out before it is had. Spans are compared as texts of date and half-day,
 * which sort in the order of time.
 */
import dayjs from 'dayjs';
import { companyOf } from '../company/organizations';
import { personal } from '../lists';
import type { Account, World } from '../types';
import {
  codeOf,
  daysIn,
  firstHalf,
  halfName,
  kindOf,
  kinds,
  lastHalf,
  type Span,
  workDaysFrom,
} from './kinds';

/** One item of a leave, as the app sends it. */
export interface LeaveItem extends Span {
  masterCode: string;
  attendenceItemName: string;
  attendenceItemCode: string;
  /**
   * Working days, or calendar days for kinds that count every day; a half-day is 0.5. The app
   * sends it, and `problemWith` compares it with its own count.
   */
  daysCount: number;
  remark: string;
}

export interface Leave {
  code: string;
  items: LeaveItem[];
  /** Addresses of the papers. */
  files: string[];
  notifyPerson: string[];
}

/** Days from today, how many working days, half-days of the first and the last, kind and reason. */
const samples: Array<
  [from: number, days: number, first: string, last: string, kind: string, remark: string]
> = [
  [18, 3, 'AM', 'PM', '年假', '陪家人出行'],
  [4, 1, 'AM', 'PM', '年假', '家中有事'],
  [-2, 1, 'AM', 'PM', '调休假', '上线值守后调休'],
  [-9, 1, 'PM', 'PM', '事假', '办理证件'],
  [-24, 2, 'AM', 'PM', '病假', '发烧，遵医嘱休息'],
  [-47, 1, 'AM', 'AM', '调休假', '周末值班后调休'],
  [-66, 2, 'AM', 'PM', '福利年假', '搬家'],
  [-88, 1, 'PM', 'PM', '病假', '牙科复诊'],
  [-113, 1, 'AM', 'PM', '独生子女父母护理假', '陪同父亲住院检查'],
  [-141, 1, 'AM', 'PM', '调休假', '版本上线后调休'],
  [-168, 1, 'AM', 'AM', '事假', '参加家长会'],
  [-190, 1, 'AM', 'PM', '年假', '回老家探亲'],
  [-214, 1, 'PM', 'PM', '病假', '体检复查'],
  [-243, 1, 'AM', 'PM', '调休假', '周末值班后调休'],
];

/** The schedules know this one. */
const codeOfSample = (at: number) => (at === 1 ? 'L-3001' : `L-${3100 + at}`);

/** 白露 has just begun and has none. */
export const leavesOf = personal<Leave>('leaves', (world: World, user: Account) => {
  if (user.logonName === 'bailu') return [];
  const today = dayjs(world.now());
  return samples.map(([from, count, startTypeCode, endTypeCode, kind, remark], at) => {
    // Past samples are searched backwards and come out newest first, so sorting is needed to make
    // days[0] the start. With -24 and 2 the leave ends on the last working day up to 24 days ago.
    // `from` must not be 0: the step would be 0 too, and the search would never get past a day
    // off.
    const days = workDaysFrom(today.add(from, 'day'), count, Math.sign(from)).sort();
    const span = { startDate: days[0], startTypeCode, endDate: days.at(-1)!, endTypeCode };
    // Counting working days fits here because no sample is of a kind that counts weekends. One day
    // from PM to PM makes 0.5.
    const item: LeaveItem = {
      ...span,
      masterCode: `${codeOfSample(at)}-1`,
      attendenceItemName: kind,
      attendenceItemCode: codeOf(kind),
      daysCount: daysIn(span, false),
      remark,
    };
    return { code: codeOfSample(at), items: [item], files: [], notifyPerson: [] };
  });
});

/** The unit that counts somebody's days. */
export const unitOf = ({ organizationId }: Account) => companyOf(organizationId).id;

/**
 * The start decides the year: a leave that runs over New Year is charged wholly to the year it
 * begins in.
 */
const isKindIn = (year: string, kind: string) => (item: LeaveItem) =>
  item.attendenceItemName === kind && item.startDate.startsWith(year);
const sumOf = (items: LeaveItem[]) => items.reduce((sum, { daysCount }) => sum + daysCount, 0);

/**
 * Working life is reckoned from the 23rd birthday, in full years. `modelOf` shows the same day as
 * beginWorkDate, so the two must change together.
 */
const workYears = (world: World, { birthday }: Account) =>
  dayjs(world.now()).diff(dayjs(birthday).add(23, 'year'), 'year');

/** Quotas of a year and what is left of them. */
function balancesOf(world: World, user: Account, kindNames: string[], leaves = leavesOf(world, user)) {
  const year = dayjs(world.now()).format('YYYY');
  const years = workYears(world, user);
  // By working years 年假 is 5 days up to 9, 10 days from 10 to 19 and 15 days from 20 on.
  const quotas: Record<string, number> = {
    年假: years < 10 ? 5 : years < 20 ? 10 : 15,
    福利年假: 5,
    独生子女父母护理假: 15,
    探亲假: 20,
  };
  const items = leaves.flatMap((leave) => leave.items);
  // Ask just for kinds that have a quota; for others the remainder is NaN, which never counts as
  // below 0. The remainder may be negative, and `problemWith` relies on that.
  return kindNames.map((attendenceItemName) => ({
    attendenceItemName,
    year,
    totalDays: quotas[attendenceItemName],
    remainingDays: quotas[attendenceItemName] - sumOf(items.filter(isKindIn(year, attendenceItemName))),
  }));
}

/** Why a leave cannot be had. */
export function problemWith(world: World, user: Account, { code, items }: Pick<Leave, 'code' | 'items'>) {
  // A changed leave is still among the stored ones. Leaving it out by its code keeps it from
  // clashing with itself and from being charged twice.
  const others = leavesOf(world, user).filter((leave) => leave.code !== code);
  const taken = others.flatMap((leave) => leave.items);
  for (const [at, item] of items.entries()) {
    const kind = kindOf(item.attendenceItemCode);
    // Name and code must belong together: the days are counted by the code's kind, the quota is
    // charged by the name.
    if (!kind || kind.attendenceItemName !== item.attendenceItemName) return '假期类型不存在';
    if (firstHalf(item) > lastHalf(item)) return '开始时间不能在结束时间之后';
    if (item.daysCount !== daysIn(item, kind.countsEveryDay)) return '休假天数有误，请重新选择时间';
    // Both ends are included, so sharing one half-day is a clash, while a morning and the
    // afternoon of the same day are not. Earlier items of the same leave are compared as well.
    const isTaken = [...taken, ...items.slice(0, at)].some(
      (other) => firstHalf(other) <= lastHalf(item) && firstHalf(item) <= lastHalf(other),
    );
    if (isTaken) return '所选时间内已有休假，请重新选择';
  }
  // Balances as they would be with this leave added. With 5 days of 年假, 4 taken and 2 asked for,
  // -1 is left and the leave is turned down.
  const after = balancesOf(
    world,
    user,
    ['年假', '福利年假', '探亲假'],
    [...others, { code, items, files: [], notifyPerson: [] }],
  );
  // A kind that is overdrawn already does not stand in the way of a leave of another kind.
  const short = after.find(
    ({ attendenceItemName, remainingDays }) =>
      remainingDays < 0 && items.some((item) => item.attendenceItemName === attendenceItemName),
  );
  // Undefined when nothing speaks against the leave.
  return short && `${short.attendenceItemName}剩余天数不足`;
}

/** What the form needs to know of the user. */
export function modelOf(world: World, user: Account) {
  const { logonName, birthday, employedDate, organizationId } = user;
  const isAssignmentUser = logonName === 'fangweimin';
  // Organisations whose id begins with 30 are in 广州市, 202 is in 苏州市, and the rest count as 杭州市.
  const city = organizationId.startsWith('30') ? '广州市' : organizationId === '202' ? '苏州市' : '杭州市';
  return {
    beginWorkDate: dayjs(birthday).add(23, 'year').format('YYYY-MM-DD'),
    employedDate,
    // 白露 is still on trial.
    regularDate: (logonName === 'bailu' ? dayjs(world.now()) : dayjs(employedDate))
      .add(6, 'month')
      .format('YYYY-MM-DD'),
    workcity: city,
    socialSecurityCity: city,
    annualLeaveInfoColl: balancesOf(world, user, ['年假', '福利年假', '独生子女父母护理假']),
    isAssignmentUser,
    assignmentLeaveInfoColl: isAssignmentUser ? balancesOf(world, user, ['探亲假']) : [],
    attendenceItems: kinds
      .filter(({ attendenceItemName }) => isAssignmentUser || attendenceItemName !== '探亲假')
      .map(({ countsEveryDay: _, ...kind }) => kind),
    unitCode: unitOf(user),
    childrenInfoModels:
      logonName === 'zhouyu'
        ? [{ cnName: '周可心', birthday: `${dayjs(world.now()).year() - 2}-05-18` }]
        : [],
  };
}

/** A leave as the lists show it. */
export const recordOf = (world: World, { code, items }: Leave) => ({
  code,
  canChange: items.some(({ endDate }) => endDate >= dayjs(world.now()).format('YYYY-MM-DD')),
  details: items.map(
    ({ attendenceItemName, daysCount, startDate, endDate, startTypeCode, endTypeCode, remark }) => ({
      attendenceItemName,
      daysCount,
      startDate,
      endDate,
      startTypeName: halfName(startTypeCode),
      endTypeName: halfName(endTypeCode),
      summary: remark,
    }),
  ),
});
