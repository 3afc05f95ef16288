/*
 * Checks the calendar from date arithmetic and holiday ranges up to stored months, month sections
 * and the face of a cell. The tests that load months run against a test server, whose next answer
 * can be made to fail, stay silent or be held, and whose log shows how often holidays were asked
 * for. Set-up empties both memory and storage; a test that calls resetForTest again loses only the
 * memory, so what it reads afterwards comes from storage or the server.
 */
import { config } from '@app/services/config';
import { globals, installGlobals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { requestUtils } from '@app/services/request';
import { storageUtil } from '@app/services/storage';
import { clearFaults, clearServerLog, failNext, letGo, serverLog, signIn } from '@tests/server';
import { beforeEach, expect, test } from 'vitest';
import { dayFace } from './dayFace';
import { type DateInfo, holidayCalendar, resetForTest } from './holidayCalendar';
import { expandHolidays } from './holidays';
import { monthSection } from './months';

const ROUTE = 'Attendence/OguUnit/GetCalendarByYear';
const year = new Date().getFullYear();

beforeEach(async () => {
  installGlobals({ storageUtil });
  Object.assign(services, { requestUtils });
  resetForTest();
  // Memory and storage have to be emptied together: a month or year left by an earlier test would
  // be served without a request and spoil the counts. The log is cleared last, so that nothing
  // from set-up stays in it.
  await storageUtil.multiRemoveStorageItem([
    config.Global_CalendarMonths,
    config.Global_CalendarYearHolidays,
  ]);
  await clearFaults();
  await signIn();
  await clearServerLog();
});

// 1900 divides by 100 but not by 400, so its February has 28 days; 2000 divides by 400 and has 29.
test.each([
  ['dayNumOfMonth', [2024, 2], 29],
  ['dayNumOfMonth', [1900, 2], 28],
  ['dayNumOfMonth', [2000, 2], 29],
  ['dayNumOfMonth', [2025, 11], 30],
  ['dayAfterDay', [2024, 12, 31], [2025, 1, 1]],
  ['dayAfterDay', [2024, 2, 28], [2024, 2, 29]],
  ['dayAfterDay', [2024, 4, 31], [2024, 4, 31]],
  ['dayBeforeDay', [2024, 3, 1], [2024, 2, 29]],
  ['dayBeforeDay', [2025, 1, 1], [2024, 12, 31]],
] as const)('%s of %j', (operation, date, answer) => {
  expect((holidayCalendar[operation] as (...date: readonly number[]) => unknown)(...date)).toEqual(answer);
});

test.each([
  ['within a month', '2024-06-08', '2024-06-10', ['2024-6-8', '2024-6-9', '2024-6-10']],
  ['over a new year', '2023-12-30', '2024-01-01', ['2023-12-30', '2023-12-31', '2024-1-1']],
  ['of one day', '2024-05-11', '2024-05-11', ['2024-5-11']],
])('a range %s marks its days', (_, from, to, days) => {
  // With this suffix a date has 25 characters and passes the minimum of 20. The bare date of the
  // second range has 10 and is skipped, as is the empty start of the third, so only the first
  // range leaves marks.
  const time = 'T00:00:00+08:00';
  const range = { startDate: from + time, endDate: to + time, isWorkDay: false, dateTypeName: '假' };
  const map = expandHolidays([
    range,
    { ...range, startDate: from, endDate: to },
    { ...range, startDate: '' },
  ]);
  expect(Object.keys(map)).toEqual(days);
  expect(map[days[0]]).toEqual({ isWorkDay: false, termNormal: '假' });
});

test('a month is built once, with the holidays of its year, and comes from the store ever after', async () => {
  const [day] = await holidayCalendar.getSourceWithYearMonth(year, 5);
  expect(day.dateInfo).toMatchObject({
    cYear: year,
    cMonth: 5,
    cDay: 1,
    isWorkDay: false,
    termNormal: '劳动节',
  });
  // June is not in the store yet, but the holidays of its year are already known from May, so the
  // log still holds one request.
  await holidayCalendar.getSourceWithYearMonth(year, 6);
  expect(await serverLog(ROUTE)).toHaveLength(1);

  // Another run of the app; years that were known before stay in the store beside a new one.
  resetForTest();
  await holidayCalendar.getSourceWithYearMonth(year + 1, 1);
  // This May is read back from storage without a request; the second one in the log belongs to the
  // following year.
  expect((await holidayCalendar.getSourceWithYearMonth(year, 5))[0]).toEqual(day);
  expect(await serverLog(ROUTE)).toHaveLength(2);
  const years = await globals.storageUtil.getValue(config.Global_CalendarYearHolidays);
  expect(Object.keys(years)).toEqual([`${year}`, `${year + 1}`]);
});

test('a month that was built without its holidays is built anew once they are there', async () => {
  await failNext(ROUTE, { status: 500 });
  const [without] = await holidayCalendar.getSourceWithYearMonth(year, 5);
  expect(without.dateInfo.termNormal).toBeUndefined();
  // The empty answer would otherwise be given again for ten seconds. May itself was not stored,
  // since a month is kept only if its year has holidays.
  resetForTest();
  const [withThem] = await holidayCalendar.getSourceWithYearMonth(year, 5);
  expect(withThem.dateInfo.termNormal).toBe('劳动节');
  // Nobody has published the years after the next one.
  await holidayCalendar.getSourceWithYearMonth(year + 3, 5);
  const stored = await globals.storageUtil.getValue(config.Global_CalendarMonths);
  expect(Object.keys(stored)).toEqual([`${year}-5`]);
});

test('months wait for holidays that do not come once, not one after the other', async () => {
  await failNext(ROUTE, { kind: 'silent' });
  const begun = performance.now();
  for (const month of [5, 6, 7]) await holidayCalendar.getSourceWithYearMonth(year, month);
  // The three months share one question, which gives up after 5 seconds. May waits that long at
  // most, and June and July get the same settled answer at once; separate waits would add up to 15
  // seconds.
  expect(performance.now() - begun).toBeLessThan(8000);
});

test('the days of a month do not wait for their holidays, which follow', async () => {
  await failNext(ROUTE, { isHeld: true });
  const early = await monthSection(year, 5);
  // The held answer outlasts the 300 ms that a section waits, so the early section has plain days
  // and carries the promise of the whole one. That promise can settle with marks only after the
  // answer is let go.
  await letGo();
  const names = [early, await early.whole].map((month) =>
    month?.data.flatMap(({ dateInfo }) =>
      'cDay' in dateInfo && dateInfo.cDay === 1 ? [dateInfo.termNormal] : [],
    ),
  );
  expect(names).toEqual([[undefined], ['劳动节']]);
});

test('a month begins under its weekday', async () => {
  // 1 May 2024 is a Wednesday, nWeek 3, so three blanks precede 31 days: 34 cells in 5 weeks, with
  // the first day at index 3. September begins on a Sunday, where 7 % 7 leaves no blanks.
  const { title, rowNum, data } = await monthSection(2024, 5);
  expect([title, rowNum, data.length, data.findIndex(({ dateInfo }) => 'cDay' in dateInfo)]).toEqual([
    '2024年5月',
    5,
    34,
    3,
  ]);
  expect((await monthSection(2024, 9)).data).toHaveLength(30);
});

const wednesday = { cYear: 2024, cMonth: 5, cDay: 15, nWeek: 3, isWorkDay: true };
// Each case overrides the Wednesday above. On 1 October with lunar 8/15 the lunar festival wins,
// because it stands earlier in the table. For 30 April the month differs first, 4 against 5, so
// the day is past although 30 exceeds 10.
test.each<[string, Partial<DateInfo>, [text: string, label: string, color: string]]>([
  ['a work day', {}, ['15', '', 'colorBlackText']],
  ['a weekend', { nWeek: 6 }, ['15', '', 'colorAlertButton']],
  ['a Saturday worked in exchange', { nWeek: 6, termNormal: '春节' }, ['15', '班', 'colorBlackText']],
  ['a day off in the week', { isWorkDay: false, termNormal: '春节' }, ['15', '休', 'colorAlertButton']],
  ['a festival on a solar term', { lMonth: 5, lDay: 5, Term: '夏至' }, ['15', '端午节', 'colorBlackText']],
  ['two festivals', { cMonth: 10, cDay: 1, lMonth: 8, lDay: 15 }, ['1', '中秋节', 'colorBlackText']],
  [
    'a solar term on a day off',
    { termNormal: '假', isWorkDay: false, Term: '立夏' },
    ['15', '立夏', 'colorAlertButton'],
  ],
  ['today', { cDay: 10 }, ['今天', '', 'colorBlackText']],
  ['the last day of the month before', { cMonth: 4, cDay: 30 }, ['30', '', 'colorGrayText']],
])('%s shows in its cell', (_, day, [text, label, color]) => {
  // The current date is passed in, so the outcome does not depend on the day of the run.
  expect(dayFace({ ...wednesday, ...day }, [2024, 5, 10])).toEqual({ text, label, color });
});
