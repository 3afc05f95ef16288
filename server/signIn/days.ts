import { chance } from '@phone/business/map/geography';
import dayjs, { type Dayjs } from 'dayjs';
import { personal } from '../lists';
import type { Account, World } from '../types';
import { isWorkDay } from '../vacation/kinds';

/** One of the two punches of a day. */
export interface Punch {
  isPunch: boolean;
  isValid: boolean;
  /** Name of the punch place; empty outside all of them. */
  standardAddress: string;
  punchAddress: string;
  punchTime: string;
  /** Late, or early. */
  isRegular: boolean;
  isUnusual: boolean;
  unusualType: string;
  unusualDesc: string;
  /** "2": the explanation can still be changed. */
  descStatus: string;
  code: string;
}

export interface Day {
  day: string;
  am: Punch;
  pm: Punch;
}

export const office = '岚峰大厦';
const officeAddress = '北京市朝阳区建设路92号';

const noPunch = (): Punch => ({
  isPunch: false,
  isValid: false,
  standardAddress: '',
  punchAddress: '',
  punchTime: '',
  isRegular: false,
  isUnusual: false,
  unusualType: '',
  unusualDesc: '',
  descStatus: '2',
  code: '',
});

/** Work begins at 9 and ends at 18 o'clock. */
export const isIrregular = (isOff: boolean, time: string) => (isOff ? time < '18:00' : time > '09:00');

const minutes = (at: number) => dayjs().startOf('day').add(at, 'minute').format('HH:mm');

function seededPunch(day: Dayjs, isOff: boolean, luck: number): Punch {
  if (luck < 0.04) return noPunch();
  const isOut = luck > 0.93;
  const early = Math.floor(luck * 40);
  const time =
    luck < 0.12
      ? isOff
        ? minutes(1040 + early)
        : minutes(543 + early)
      : minutes(isOff ? 1082 + early : 505 + early);
  return {
    ...noPunch(),
    isPunch: true,
    isValid: true,
    standardAddress: isOut ? '' : office,
    punchAddress: isOut ? '北京市朝阳区望湖街37号' : officeAddress,
    punchTime: time,
    isRegular: !isOut && isIrregular(isOff, time),
    isUnusual: isOut,
    unusualType: isOut ? '公出' : '',
    unusualDesc: isOut ? '拜访客户' : '',
    code: `${day.format('YYYYMMDD')}${isOff ? 'P' : 'A'}`,
  };
}

/** The user's days of this year that have punches, up to yesterday from the start. */
export const daysOf = personal<Day>('attendance', (world: World, { id }: Account) => {
  const today = dayjs(world.now()).startOf('day');
  const days: Day[] = [];
  for (let day = today.subtract(180, 'day'); day.isBefore(today); day = day.add(1, 'day')) {
    if (!isWorkDay(day)) continue;
    const luck = (half: number) => chance(Number(id), day.month() * 31 + day.date(), half);
    days.push({
      day: day.format('YYYY-MM-DD'),
      am: seededPunch(day, false, luck(1)),
      pm: seededPunch(day, true, luck(2)),
    });
  }
  return days;
});

export function dayOf(world: World, user: Account, date: string): Day {
  const days = daysOf(world, user);
  const known = days.find(({ day }) => day === date);
  if (known) return known;
  const made = { day: date, am: noPunch(), pm: noPunch() };
  days.push(made);
  return made;
}
