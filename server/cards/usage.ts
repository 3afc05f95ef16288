/*
 * Computes app usage from a fixed table of minutes per hour, scaled down at weekends and varied by
 * day. Today counts the table hours before the present one plus two minutes for the present; a
 * range of days adds up daily totals and takes today from usageToday, so both answers agree.
 * Durations are milliseconds until clock turns them into text.
 */
import dayjs from 'dayjs';
import type { Account, World } from '../types';

const MINUTE = 60_000;
/** Minutes of use by hour on a working day. */
const workday: Record<number, number> = {
  8: 6,
  9: 14,
  10: 9,
  11: 5,
  12: 11,
  14: 12,
  15: 8,
  16: 7,
  17: 10,
  19: 4,
  21: 6,
};

/**
 * Rounds to whole seconds first, so neither minutes nor seconds can show 60; 3,725,400 ms gives
 * 1:02:05.
 */
const clock = (ms: number) => {
  const seconds = Math.round(ms / 1000);
  const two = (n: number) => String(n).padStart(2, '0');
  return `${Math.floor(seconds / 3600)}:${two(Math.floor(seconds / 60) % 60)}:${two(seconds % 60)}`;
};

/** How much a user differs from the usual. */
const share = (user: Account, day: number) => 0.7 + ((Number(user.id) * 7 + day * 3) % 7) / 10;

function hoursOf(user: Account, day: dayjs.Dayjs, untilHour = 24) {
  const rest = day.day() === 0 || day.day() === 6 ? 0.3 : 1;
  // Integer keys are listed in ascending order, so the hours run through the day; untilHour itself
  // is left out.
  return Object.entries(workday)
    .filter(([hour]) => Number(hour) < untilHour)
    .map(([hour, minutes]) => ({
      eventTimeStr: `${hour}时`,
      sumDuration: Math.round(minutes * rest * share(user, day.date()) * MINUTE),
    }));
}

const total = (hours: Array<{ sumDuration: number }>) =>
  hours.reduce((sum, each) => sum + each.sumDuration, 0);

export function usageToday(world: World, user: Account) {
  const now = dayjs(world.now());
  const before = hoursOf(user, now, now.hour());
  // The app is open right now.
  const timeData = [...before, { eventTimeStr: `${now.hour()}时`, sumDuration: 2 * MINUTE }];
  const sumDuration = total(timeData);
  return { timeData, sumDuration, sumDurationStr: clock(sumDuration) };
}

export function usageOfDays(world: World, user: Account, from: string, to: string) {
  const timeData: Array<{ date: string; duration: number }> = [];
  const today = dayjs(world.now()).format('YYYY-MM-DD');
  // Both ends count, with 31 days at most: 2025-03-01 to 2025-03-03 gives three entries.
  for (let day = dayjs(from); !day.isAfter(to) && timeData.length < 31; day = day.add(1, 'day')) {
    const date = day.format('YYYY-MM-DD');
    const duration = date === today ? usageToday(world, user).sumDuration : total(hoursOf(user, day));
    timeData.push({ date, duration });
  }
  const sumDuration = timeData.reduce((sum, { duration }) => sum + duration, 0);
  // A range that ends before it starts has no days; the divisor of 1 then makes the average
  // 0:00:00.
  return {
    timeData,
    sumDuration,
    sumDurationStr: clock(sumDuration),
    avgDurationStr: clock(sumDuration / Math.max(1, timeData.length)),
  };
}
