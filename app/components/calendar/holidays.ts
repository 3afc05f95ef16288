import { pageCommonApi } from '@app/services/api';
import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { rest } from '@app/services/tools/rest';
import { dayNumOfMonth } from './dates';

/** A span of the group's calendar, as the server sends it. */
interface HolidayRange {
  /** Date and time with the zone: a shorter text is no date of the calendar. */
  startDate?: string;
  endDate?: string;
  /** True for a day worked in exchange, false for a day off. */
  isWorkDay: boolean;
  dateTypeName: string;
}

export interface HolidayMark {
  isWorkDay: boolean;
  termNormal: string;
}

/** Marks by day key, for example 2024-5-1. */
export type HolidayMap = Record<string, HolidayMark | undefined>;

const SHORTEST_DATE = 20;
/** A year without holidays, published late or not reached, is asked for again after this time. */
const RETRY = 10_000;
/** Nobody waits longer for marks than this; they are there the next time. */
const PATIENCE = 5000;

const parts = (date: string) => date.split('T')[0].split('-').map(Number);

/** Marks each day of the ranges. A range reaches into the next month at most. */
export function expandHolidays(ranges: HolidayRange[]): HolidayMap {
  const map: HolidayMap = {};
  for (const { startDate, endDate = startDate, isWorkDay, dateTypeName } of ranges) {
    if (!startDate || !endDate || startDate.length < SHORTEST_DATE) continue;
    const mark = (year: number, month: number, from: number, to: number) => {
      for (let day = from; day <= to; day += 1)
        map[`${year}-${month}-${day}`] = { isWorkDay, termNormal: dateTypeName };
    };
    const [year, month, first] = parts(startDate);
    const [endYear, endMonth, last] = parts(endDate);
    if (year === endYear && month === endMonth) {
      mark(year, month, first, last);
    } else {
      mark(year, month, first, dayNumOfMonth(year, month));
      mark(endYear, endMonth, 1, last);
    }
  }
  return map;
}

type Years = Record<string, HolidayMap>;

const isEmpty = (map: HolidayMap | undefined) => !map || !Object.keys(map).length;

/** Years known in this run. */
let known: Years = {};
const asked = new Map<number, { until: number; answer: Promise<HolidayMap> }>();

const stored = (): Promise<Years> =>
  globals.storageUtil.getValue(config.Global_CalendarYearHolidays).then(
    (years) => years ?? {},
    () => ({}),
  );

async function keep(year: number, map: HolidayMap) {
  known[year] = map;
  const years = { ...(await stored()), ...known };
  await globals.storageUtil.setKeyValue(config.Global_CalendarYearHolidays, years);
}

async function request(year: number): Promise<HolidayMap> {
  try {
    const map = expandHolidays(
      (await ask<HolidayRange[]>({ url: `${pageCommonApi.getYearHolidays}${year}` })) ?? [],
    );
    if (!isEmpty(map)) keep(year, map).catch(() => {});
    return map;
  } catch {
    return {};
  }
}

function holidaysOf(year: number) {
  const before = asked.get(year);
  if (before && Date.now() < before.until) return before.answer;
  const answer = request(year);
  const late = rest(PATIENCE).then((): HolidayMap => ({}));
  // All months of the year wait together.
  const question = { until: Number.POSITIVE_INFINITY, answer: Promise.race([answer, late]) };
  asked.set(year, question);
  answer.then(() => {
    question.until = Date.now() + RETRY;
  });
  return question.answer;
}

/** The year's days off and days worked in exchange; empty while nobody has published them or they can't be had. */
export async function getExcepteDate(year: number): Promise<HolidayMap> {
  if (isEmpty(known[year])) known = { ...(await stored()), ...known };
  return isEmpty(known[year]) ? holidaysOf(year) : known[year];
}

export function resetForTest() {
  known = {};
  asked.clear();
}
