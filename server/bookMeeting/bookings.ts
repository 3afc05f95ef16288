import dayjs, { type Dayjs } from 'dayjs';
import { type Employee, employeesOf, findEmployee } from '../company/employees';
import { pathOf } from '../company/organizations';
import type { World } from '../types';
import { rooms } from './rooms';

/** What the app sends with an ordinary booking, as the server keeps it. */
interface Meeting {
  hostCode: string;
  serviceCode: string;
  guestCodes: string[];
  topic: string;
  isSecret: boolean;
  contactPhone: string;
}

export interface Booking {
  code: string;
  roomCode: string;
  /** YYYY-MM-DD HH:mm */
  start: string;
  end: string;
  creatorCode: string;
  subject: string;
  meeting?: Meeting;
  /** Reception bookings: the form's record as it was sent. */
  reception?: Record<string, any>;
}

const TIME = 'YYYY-MM-DD HH:mm';
export const timeText = (time = '') => dayjs(time).format(TIME);

/** Texts of one shape are in order like their times. */
export const isDuring = (booking: Pick<Booking, 'start' | 'end'>, from: string, to: string) =>
  booking.start < to && booking.end > from;

/** Why a booking cannot be had. */
function problemWith(
  all: Booking[],
  { code, roomCode, start, end }: Pick<Booking, 'roomCode' | 'start' | 'end'> & { code?: string },
) {
  if (!rooms.some((room) => room.code === roomCode)) return '会议室不存在';
  if (!dayjs(start).isValid() || !dayjs(end).isValid() || end <= start) return '会议时间有误，请重新选择';
  const isTaken = all.some(
    (booking) => booking.roomCode === roomCode && booking.code !== code && isDuring(booking, start, end),
  );
  return isTaken ? '该时段已被他人预订，请重新选择' : undefined;
}

const subjects =
  '项目进度例会 方案评审 供应商沟通 预算讨论 招聘面试 月度经营分析 安全培训 设计交底 合同谈判 客户回访'.split(
    ' ',
  );

/** What a usual day of a room looks like. */
const days = [
  ['09:00-10:30', '14:00-15:00'],
  ['08:30-09:30', '10:00-11:30', '15:30-17:00'],
  ['13:30-14:00'],
  ['09:15-10:00', '16:00-18:00'],
  [],
  ['11:00-12:00', '13:00-14:30', '17:00-19:30'],
];

type Sample = [
  code: string,
  room: string,
  from: [number, string],
  to: [number, string],
  who: string,
  subject: string,
];

/** Bookings that messages, cards and people's own lists know of; days count from today. */
const samples: Sample[] = [
  ['weekly', 'R1203', [0, '09:30'], [0, '10:30'], 'jiangxiaowen', '部门周例会'],
  ['review', 'R1201', [0, '14:00'], [0, '15:30'], 'jiangxiaowen', '移动办公版本评审会'],
  ['security', 'R0101', [-2, '15:00'], [-2, '16:00'], 'handongsheng', '信息安全培训'],
  ['M-5001', 'R1207', [1, '10:00'], [1, '11:30'], 'zhouyu', '接口联调沟通会'],
  ['M-5002', 'R1502', [6, '13:30'], [7, '12:00'], 'zhouyu', '移动端年度规划封闭讨论'],
  ['M-5003', 'R1205', [2, '15:00'], [2, '16:00'], 'linshuyao', '需求梳理'],
  ['M-5004', 'R2011', [1, '09:00'], [1, '10:00'], 'fangweimin', '杭州公司经营周会'],
];

const meetingOf = (world: World, creator: string, at: number, topic: string): Meeting => {
  const staff = employeesOf(world);
  const someone = (n: number) => staff[(at * 7 + n * 5) % staff.length].id;
  return {
    hostCode: creator,
    serviceCode: someone(9),
    guestCodes: [...new Set([creator, ...Array.from({ length: 3 + (at % 10) }, (_, n) => someone(n))])],
    topic,
    isSecret: at % 6 === 5,
    contactPhone: findEmployee(world, creator)?.mobile ?? '',
  };
};

/** Somebody's colleagues, in the teams of the department, too. */
const departmentOf = (staff: Employee[], id: string) => {
  const department = staff.find((person) => person.id === id)!.organizationId.slice(0, 3);
  return staff.filter(({ organizationId }) => organizationId.startsWith(department)).map((each) => each.id);
};

function seed(world: World): Booking[] {
  const today = dayjs(world.now()).startOf('day');
  const staff = employeesOf(world);
  /** Who books a unit's rooms by chance; the app's own user has the bookings above. */
  const bookersOf = (unit: string) =>
    staff.filter(
      ({ logonName, organizationId }) =>
        logonName !== 'zhouyu' && pathOf(organizationId).some(({ id }) => id === unit),
    );
  const bookers = new Map(rooms.map(({ unit }) => [unit, bookersOf(unit)]));
  const on = (day: Dayjs, time: string) => `${day.format('YYYY-MM-DD')} ${time}`;
  const all = samples.map(([code, roomCode, from, to, who, subject], at): Booking => {
    const creatorCode = findEmployee(world, who)!.id;
    return {
      code,
      roomCode,
      start: on(today.add(from[0], 'day'), from[1]),
      end: on(today.add(to[0], 'day'), to[1]),
      creatorCode,
      subject,
      meeting: {
        ...meetingOf(world, creatorCode, at, `${subject}：确认安排与分工`),
        guestCodes: departmentOf(staff, creatorCode),
      },
    };
  });
  all.push(receptionSample(world, today));
  for (let offset = -7; offset <= 30; offset += 1) {
    const day = today.add(offset, 'day');
    if (day.day() % 6 === 0) continue;
    for (const [at, room] of rooms.entries()) {
      // The date decides, so that a day keeps its bookings when the server starts anew.
      const near = bookers.get(room.unit)!;
      const pattern = days[(day.date() + at * 5 + day.month()) % days.length];
      for (const [n, span] of pattern.entries()) {
        const [from, to] = span.split('-');
        const pick = day.date() + at * 11 + n * 3;
        const creatorCode = near[pick % near.length].id;
        const subject = subjects[pick % subjects.length];
        const booking: Booking = {
          code: `M-${day.format('MMDD')}-${at}${n}`,
          roomCode: room.code,
          start: on(day, from),
          end: on(day, to),
          creatorCode,
          subject,
          meeting: meetingOf(world, creatorCode, pick, subject),
        };
        if (!problemWith(all, booking)) all.push(booking);
      }
    }
  }
  return all;
}

function receptionSample(world: World, today: Dayjs): Booking {
  const creator = findEmployee(world, 'zhouyu')!;
  const [startTime, endTime, visitingReason] = ['15:00', '16:30', '移动办公项目交流'];
  // Whoever looks in the evening still finds one that is to come.
  const isOver = dayjs(world.now()).format('HH:mm') >= endTime;
  const meetingDate = today.add(isOver ? 1 : 0, 'day').format('YYYY-MM-DD');
  return {
    code: 'room-1208',
    roomCode: 'R1208',
    start: `${meetingDate} ${startTime}`,
    end: `${meetingDate} ${endTime}`,
    creatorCode: creator.id,
    subject: visitingReason,
    reception: {
      creatorCode: creator.id,
      meetingRoomCode: 'R1208',
      meetingRoomName: '1208 贵宾接待室',
      meetingDate,
      startTime,
      endTime,
      visitingUnit: '江南信息技术协会',
      leaders: '韩东升 / 协会秘书长一行',
      visitingReason,
      arrange: '15:00 参观展厅，15:30 座谈，16:20 合影',
      contact: [creator.id, findEmployee(world, 'jiangxiaowen')!.id].join(','),
      meetingNumber: '12',
      dinerNumber: '',
      specialRequire: '准备两份纸质资料',
      meetingSupplySpecialCodes: '1,4',
      bookPeople: creator.displayName,
      bookPeoplePhone: creator.mobile,
      isDiner: false,
      isEnterTainment: false,
    },
  };
}

/** All rooms' bookings. */
export const bookingsOf = (world: World) => world.slice('roomBookings', seed);

/** Puts a booking in place, or a changed one in its old place; answers why not. */
export function keepBooking(world: World, booking: Booking) {
  const all = bookingsOf(world);
  const problem = problemWith(all, booking);
  if (problem) return problem;
  const at = all.findIndex(({ code }) => code === booking.code);
  if (at < 0) all.push(booking);
  else all[at] = booking;
}

/** Whether a room has so many free hours in a row between two times of a working day. */
export function hasFreeTime(bookings: Booking[], from: string, to: string, hours: number) {
  let free = from;
  const fits = (end: string) => dayjs(end).diff(free, 'minute') >= hours * 60;
  for (const { start, end } of bookings.toSorted((a, b) => (a.start < b.start ? -1 : 1))) {
    if (!isDuring({ start, end }, from, to)) continue;
    if (fits(start)) return true;
    if (end > free) free = end;
  }
  return fits(to);
}
