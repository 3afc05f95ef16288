/*
 * Puts together a person's calendar from two sources: schedules kept here, seeded from samples,
 * and room bookings, which are turned into schedules anew on each call. keepSchedule and
 * cancelSchedule look an entry up through calendarOf, so they reach only what the user takes part
 * in. A schedule found this way is the stored object, but a booking is a mere copy, so its changes
 * have to go back to the booking itself.
 */
import dayjs from 'dayjs';
import { type Booking, bookingsOf, keepBooking } from '../bookMeeting/bookings';
import { rooms } from '../bookMeeting/rooms';
import { employeesOf, findEmployee } from '../company/employees';
import type { World } from '../types';
import { samples } from './samples';

interface Attendee {
  code: string;
  name: string;
  department: string;
}

export interface Schedule {
  code: string;
  type: 'schedule' | 'bookMeeting';
  title: string;
  place: string;
  content: string;
  /** YYYY-MM-DD HH:mm */
  start: string;
  /**
   * Same form as start; keepSchedule compares the two as text.
   */
  end: string;
  reminderTime?: number;
  reminderDueByStr?: string;
  /** Kept in the mail calendar. */
  isOutlook: boolean;
  creator: string;
  people: Attendee[];
}

type Person = NonNullable<ReturnType<typeof findEmployee>>;
const attendee = ({ id, displayName, departmentName }: Person): Attendee => ({
  code: id,
  name: displayName,
  department: departmentName,
});

function seed(world: World): Schedule[] {
  const today = dayjs(world.now());
  // Takes display names parted by spaces. The result follows the order of the employees, not that
  // of the names.
  const named = (names = '') =>
    employeesOf(world).filter(({ displayName }) => names.split(' ').includes(displayName));
  const all = samples.map(
    ([
      code,
      offset,
      time,
      creatorName,
      title,
      place = '',
      reminderTime = 2,
      others,
      content = '',
    ]): Schedule => {
      // Samples are placed relative to the world's current day: offset 1 with 09:00-10:30 runs
      // tomorrow from 09:00 to 10:30.
      const day = today.add(offset, 'day').format('YYYY-MM-DD');
      const [from, to] = time.split('-');
      const creator = findEmployee(world, creatorName)!;
      return {
        code,
        type: 'schedule',
        title,
        place,
        content,
        start: `${day} ${from}`,
        end: `${day} ${to}`,
        reminderTime,
        isOutlook: false,
        creator: creator.id,
        people: [creator, ...named(others)].map(attendee),
      };
    },
  );
  // Seeding fails if the samples lose S-2007, because Object.assign cannot write to undefined.
  const fromMail = all.find(({ code }) => code === 'S-2007')!;
  Object.assign(fromMail, { isOutlook: true, reminderTime: 6, reminderDueByStr: '1.02:30:00' });
  return all;
}

const schedulesOf = (world: World) => world.slice('schedules', seed);

/** Room bookings are meetings of the mail calendar. */
function asSchedule(world: World, booking: Booking): Schedule {
  const { code, subject, meeting, reception, creatorCode, start, end, roomCode } = booking;
  // Guests come from the meeting, or else from the reception's contact, a list of ids parted by
  // commas. Ids without an employee drop out below.
  const ids = meeting?.guestCodes ?? String(reception?.contact ?? '').split(',');
  // The set keeps the creator first and names nobody twice: creator a with guests b and a gives a,
  // b.
  const people = [...new Set([creatorCode, ...ids])].map((id) => findEmployee(world, id));
  return {
    code,
    type: 'bookMeeting',
    title: subject,
    place: rooms.find((room) => room.code === roomCode)?.name ?? '',
    content: meeting?.topic ?? reception?.arrange ?? '',
    start,
    end,
    isOutlook: true,
    creator: creatorCode,
    people: people.filter((person) => !!person).map(attendee),
  };
}

const takesPart = (schedule: Schedule, id: string) =>
  schedule.creator === id || schedule.people.some(({ code }) => code === id);

/** The many sample bookings have chance guests, whose calendars they would fill. */
const isChance = (code: string) => /^M-\d{4}-\d+$/.test(code);

/** What somebody has made or takes part in. */
export function calendarOf(world: World, id: string): Schedule[] {
  // Whoever made a sample booking still sees it; the others in it do not.
  const meetings = bookingsOf(world)
    .filter(({ code, creatorCode }) => creatorCode === id || !isChance(code))
    .map((booking) => asSchedule(world, booking));
  return [...schedulesOf(world), ...meetings].filter((schedule) => takesPart(schedule, id));
}

/** Changes a schedule or makes one; answers why not. */
export function keepSchedule(world: World, user: string, schedule: Schedule) {
  if (!schedule.title.trim()) return '请输入日程主题';
  // Comparing text works because the fixed-width form sorts by time. Equal start and end are
  // refused, as is an empty start.
  if (!dayjs(schedule.start).isValid() || !(schedule.start < schedule.end)) return '日程时间有误，请重新选择';
  const known = calendarOf(world, user).find(({ code }) => code === schedule.code);
  // Participants find the entry in their calendar, too, but may not change it.
  if (known && known.creator !== user) return '只有创建人可以修改日程';
  // This has to come before the assignment below, which would only alter the copy made by
  // asSchedule.
  if (known?.type === 'bookMeeting') return keepMeeting(world, schedule);
  // The stored object is changed in place; fields that the new schedule does not carry, such as
  // reminderDueByStr, keep their value.
  if (known) Object.assign(known, schedule);
  else schedulesOf(world).push(schedule);
}

function keepMeeting(world: World, { code, title, start, end, people }: Schedule) {
  const booking = bookingsOf(world).find((each) => each.code === code)!;
  const { meeting } = booking;
  const guestCodes = people.map((person) => person.code);
  // Times, title and a meeting's guests go back; the room stays as booked. A booking without a
  // meeting gets none added.
  return keepBooking(world, {
    ...booking,
    start,
    end,
    subject: title,
    meeting: meeting && { ...meeting, guestCodes },
  });
}

/** Whoever made it calls it off; others no longer take part. False when there is none. */
export function cancelSchedule(world: World, user: string, code: string) {
  const known = calendarOf(world, user).find((schedule) => schedule.code === code);
  if (!known) return false;
  const bookings = bookingsOf(world);
  const booking = bookings.find((each) => each.code === code);
  if (known.creator === user) {
    // Picks the array that really holds the entry. The code was found through calendarOf, so
    // findIndex has a match in one of the two.
    const all: Array<{ code: string }> = booking ? bookings : schedulesOf(world);
    all.splice(
      all.findIndex((each) => each.code === code),
      1,
    );
  } else if (booking?.meeting) {
    // The guest is taken off the booking itself, since known is only a copy of it.
    booking.meeting.guestCodes = booking.meeting.guestCodes.filter((id) => id !== user);
  } else known.people = known.people.filter((person) => person.code !== user);
  return true;
}
