/*
 * Works out what a calendar cell shows for a day: its text, label and color. The day is compared
 * with the current date, and a fixed table of festivals is searched first, so a festival outranks
 * the solar term, which outranks the mark for work or rest.
 */
import type { ColorName } from '@app/services/theme/palettes';
import { compareDates, type DateTriple, today } from './dates';
import type { DateInfo } from './holidayCalendar';

const dateOf = ({ cYear, cMonth, cDay }: DateInfo): DateTriple => [cYear, cMonth, cDay];

/** The first that matches names the day. */
const FESTIVALS: Array<[calendar: 'solar' | 'lunar', month: number, day: number, name: string]> = [
  ['solar', 1, 1, '元旦'],
  ['lunar', 1, 1, '春节'],
  ['solar', 5, 1, '劳动节'],
  ['lunar', 5, 5, '端午节'],
  ['lunar', 8, 15, '中秋节'],
  ['solar', 10, 1, '国庆节'],
];

function festivalOf({ cMonth, cDay, lMonth, lDay }: DateInfo) {
  const days = { solar: [cMonth, cDay], lunar: [lMonth, lDay] };
  return FESTIVALS.find(
    ([calendar, month, day]) => days[calendar][0] === month && days[calendar][1] === day,
  )?.[3];
}

export interface DayFace {
  text: string;
  /** Festival, solar term or what the group's calendar says of the day. */
  label: string;
  color: ColorName;
}

export function dayFace(day: DateInfo, now = today()): DayFace {
  const order = compareDates(dateOf(day), now);
  // Without termNormal the weekday decides and isWorkDay is not read: nWeek 6 gives the color of a
  // day off even where isWorkDay is true.
  const works = day.termNormal ? day.isWorkDay : day.nWeek <= 5;
  const ofCalendar = works ? '班' : '休';
  const tone = works ? 'colorBlackText' : 'colorAlertButton';
  return {
    text: order === 0 ? '今天' : `${day.cDay}`,
    label: festivalOf(day) || day.Term || (day.termNormal ? ofCalendar : ''),
    color: order < 0 ? 'colorGrayText' : tone,
  };
}
