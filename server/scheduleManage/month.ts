import dayjs, { type Dayjs } from 'dayjs';
import { conferencesOf } from '../newConference/conferences';
import { remindersOf } from '../signIn/reminders';
import { tasksOf } from '../taskManage/store';
import type { Account, World } from '../types';
import { isWorkDay } from '../vacation/kinds';
import { leavesOf } from '../vacation/leaves';
import { type Grant, grantsOf } from './shares';
import { calendarOf, type Schedule } from './store';

interface Item {
  key: string;
  type: string;
  title: string;
  startTime: string;
  endTime: string;
  [field: string]: unknown;
}

/** Days of a month ("202503"). */
function daysOf(time: string) {
  const first = dayjs(`${time.slice(0, 4)}-${time.slice(4, 6)}-01`);
  return Array.from({ length: first.isValid() ? first.daysInMonth() : 0 }, (_, at) => first.add(at, 'day'));
}

const itemOf = ({ code, start, end, ...schedule }: Schedule, user: string): Item => ({
  key: code,
  scheduleCode: code,
  type: schedule.type,
  title: schedule.title,
  startTime: start,
  endTime: end,
  rstartTime: start,
  rendTime: end,
  isOver: start.slice(0, 10) !== end.slice(0, 10),
  address: schedule.place,
  people: schedule.people,
  introduction: schedule.content,
  reminderTime: schedule.reminderTime,
  isOutlook: schedule.isOutlook,
  outlookId: schedule.isOutlook ? code : '',
  isOther: false,
  isFromMe: schedule.creator === user,
  creator: schedule.creator,
});

/** A colleague's entry with no more than its right allows. */
function sharedItem(schedule: Schedule, { powerType, shareUserCode, shareUserName }: Grant): Item {
  const item = itemOf(schedule, '');
  const hidden = { address: '', people: [], introduction: '' };
  return {
    ...item,
    ...(powerType !== 1 && hidden),
    title: powerType === 0 ? '' : item.title,
    isOther: true,
    powerType,
    creator: shareUserCode,
    fromContent: `(来自${shareUserName})`,
  };
}

/** What a colleague shows of a calendar. */
export const sharedItems = (world: World, share: Grant) =>
  calendarOf(world, share.shareUserCode).map((schedule) => sharedItem(schedule, share));

function taskItems(world: World, user: Account): Item[] {
  return tasksOf(world, user)
    .filter(({ isDone, startTime, deadline }) => !isDone && (startTime || deadline))
    .map(({ code, titleContent, startTime, deadline, creator }) => {
      const endTime = deadline || startTime;
      const isOneDay = startTime.slice(0, 10) === endTime.slice(0, 10);
      return {
        key: code,
        type: 'task',
        title: titleContent,
        startTime: isOneDay ? startTime : endTime,
        endTime,
        creator,
        isFromMe: creator === user.id,
      };
    });
}

const onDay = (day: Dayjs, from: string, to: string) => {
  const date = day.format('YYYY-MM-DD');
  return { startTime: `${date} ${from}`, endTime: `${date} ${to}` };
};

const leaveItems = (world: World, user: Account, days: Dayjs[]): Item[] =>
  leavesOf(world, user).flatMap(({ code, items }) =>
    items.flatMap((leave) =>
      days
        .filter((day) => {
          const date = day.format('YYYY-MM-DD');
          return leave.startDate <= date && date <= leave.endDate && isWorkDay(day);
        })
        .map((day) => {
          const isLate = day.isSame(leave.startDate, 'day') && leave.startTypeCode === 'PM';
          const isShort = day.isSame(leave.endDate, 'day') && leave.endTypeCode === 'AM';
          const time = onDay(day, isLate ? '13:30' : '09:00', isShort ? '12:00' : '18:00');
          return { key: code, type: 'leave', title: leave.attendenceItemName, ...time };
        }),
    ),
  );

/** Of the coming week only: a reminder on each day of the year would hide everything else. */
const reminderItems = (world: World, user: Account, days: Dayjs[]): Item[] => {
  const today = dayjs(world.now()).startOf('day');
  const coming = days.filter((day) => !day.isBefore(today) && day.diff(today, 'day') < 7);
  return remindersOf(world, user)
    .filter(({ isEnable }) => isEnable)
    .flatMap(({ code, remindTime, ...reminder }) => {
      const time = String(remindTime);
      return coming
        .filter((day) => reminder[day.locale('en').format('dddd').toLowerCase()])
        .map((day) => ({
          key: String(code),
          type: 'sign',
          title: time < '12' ? '上班打卡' : '下班打卡',
          ...onDay(day, time, time),
        }));
    });
};

const conferenceItems = (world: World, days: Dayjs[]): Item[] =>
  conferencesOf(world)
    .filter(({ isForAll }) => isForAll)
    .flatMap(({ code, name, city, startDate, endDate }) =>
      days
        .filter((day) => {
          const date = day.format('YYYY.MM.DD');
          return startDate <= date && date <= endDate;
        })
        .map((day) => ({
          key: code,
          type: 'conference',
          title: name,
          city,
          ...onDay(day, '09:00', '17:30'),
        })),
    );

/** Everything in somebody's own calendar, with what colleagues show there. */
export function ownItems(world: World, user: Account, time: string): Item[] {
  const days = daysOf(time);
  const own = calendarOf(world, user.id);
  const shared = grantsOf(world)
    .filter(({ sharedUserCode, isShow }) => sharedUserCode === user.id && isShow)
    .flatMap((share) => sharedItems(world, share))
    .filter(({ key }) => !own.some(({ code }) => code === key));
  return [
    ...reminderItems(world, user, days),
    ...conferenceItems(world, days),
    ...own.map((schedule) => itemOf(schedule, user.id)),
    ...taskItems(world, user),
    ...leaveItems(world, user, days),
    ...shared,
  ];
}

/** The days of a month that hold something. */
export function monthOf(items: Item[], time = '') {
  const sorted = items.toSorted((a, b) => (a.startTime < b.startTime ? -1 : 1));
  return daysOf(time).flatMap((day) => {
    const date = day.format('YYYY-MM-DD');
    const data = sorted.filter(({ startTime }) => startTime.startsWith(date));
    const weekDay = `周${'日一二三四五六'[day.day()]}`;
    return data.length ? [{ date, weekDay, weekday: weekDay, data }] : [];
  });
}
