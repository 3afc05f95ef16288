/*
 * Checks how the schedule form arrives at its times: the first ones from the page's parameters or
 * from speech, known ones from their texts, and the way back to what is sent. Reminder texts and
 * the reading of a mail appointment are covered too. The cases that depend on the present hand in
 * `now` themselves, so the clock does not matter.
 */
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { detailOfAppointment, reminderText } from '../schedules';
import {
  _handleDateTime,
  columnsWith,
  firstTimes,
  knownTimes,
  type NewScheduleParams,
  timeColumns,
  timeValue,
} from './times';

/**
 * The last day of a year, so a result on the next day shows as 01-01.
 */
const today = '2025-12-31';
/**
 * Objects are encoded as JSON, while a string goes in as it is, which allows text that cannot be
 * parsed. `value` holds the spoken words.
 */
const spoken = (normValue: object | string, value = '三点'): NewScheduleParams => ({
  vcData: {
    assistantParam: {
      data: {
        datetime: { value, normValue: typeof normValue === 'string' ? normValue : JSON.stringify(normValue) },
      },
    },
  },
});
const day = { startTime: today, endTime: today };

// Columns: name, present time, parameters, start, end. At 14:00 a spoken 03:00 is 11 hours past,
// under 12, so it becomes 15:00; at 16:00 it is 13 hours past and moves a full day. One second
// after 10:00 rounds up to 10:15. February 31 does not survive parsing unchanged, so 09:20 is used
// and rounds up to 09:30.
test.each<[string, string, NewScheduleParams, string, string]>([
  ['an hour from now', '22:10', day, '12-31 23:00', '12-31 00:00'],
  ['the day stays after midnight', '23:10', day, '12-31 00:00', '12-31 01:00'],
  ['tapped row', '10:00', { ...day, dayView: true, hour: 0 }, '12-31 00:00', '12-31 01:00'],
  ['last row', '10:00', { ...day, dayView: true, hour: 23 }, '12-31 23:00', '12-31 23:45'],
  ['said in the afternoon', '14:00', spoken({ datetime: `${today}T03:00` }), '12-31 15:00', '12-31 16:00'],
  ['said too late', '16:00', spoken({ datetime: `${today}T03:00` }), '01-01 03:00', '01-01 04:00'],
  [
    'said with "午"',
    '14:00',
    spoken({ datetime: `${today}T03:00` }, '上午三点'),
    '01-01 03:00',
    '01-01 04:00',
  ],
  ['on the quarter', '09:00', spoken({ suggestDatetime: `${today}T10:00` }), '12-31 10:00', '12-31 11:00'],
  ['a second past it', '09:00', spoken({ datetime: `${today}T10:00:01` }), '12-31 10:15', '12-31 11:15'],
  ['over midnight', '09:00', spoken({ datetime: `${today}T23:50` }), '01-01 00:00', '01-01 01:00'],
  ['last quarter', '09:00', spoken({ datetime: `${today}T23:45` }), '12-31 23:45', '12-31 23:45'],
  ['a day only', '09:20', spoken({ datetime: '2026-01-05' }), '01-05 10:00', '01-05 11:00'],
  ['a day only, late', '23:20', spoken({ datetime: '2026-01-05' }), '01-05 00:00', '01-05 01:00'],
  ['no such day', '09:20', spoken({ datetime: '2025-02-31T10:00' }), '12-31 09:30', '12-31 10:30'],
  ['not understood', '09:20', spoken('...'), '12-31 10:30', '12-31 11:30'],
])('first times: %s', (_, now, params, start, end) => {
  const times = firstTimes(params, dayjs(`${today} ${now}`));
  expect([times.start, times.end].map((time) => time.format('MM-DD HH:mm'))).toEqual([start, end]);
});

test('a time is sent as it is shown, also one between the quarters', () => {
  // One text has a space and the other a T between day and time; both are read.
  const { start, end, center } = knownTimes('2025-03-04 09:10', '2025-03-04T10:10:00');
  const value = timeValue(start);
  expect(value).toEqual(['2025年03月04日周二', '09时', '10分']);
  expect([value, timeValue(end)].map(_handleDateTime)).toEqual(['2025-03-04 09:10', '2025-03-04 10:10']);

  const [days, hours, minutes] = columnsWith(timeColumns(center.toDate()), value);
  // 399 days before the centre and 400 from it on make 799, so the centre is at index 399. The
  // missing 10分 is sorted in between the quarters.
  expect([days.length, days[399].value, hours.length]).toEqual([799, value[0], 24]);
  expect(minutes.map(({ value }) => value)).toEqual(['00分', '10分', '15分', '30分', '45分']);
});

// From March 1 to April 20 is 50 days, still centred on the start. One day more passes the limit,
// and the present day becomes the centre.
test.each([
  ['2025-04-20', '2025-03-01'],
  ['2025-04-21', '2025-06-15'],
])('a schedule until %s has its days around %s', (end, center) => {
  expect(
    knownTimes('2025-03-01 09:00', `${end} 09:00`, dayjs('2025-06-15')).center.format('YYYY-MM-DD'),
  ).toBe(center);
});

test('reminders in words', () => {
  // With code 6 the span counts, as days, hours and minutes: 1.02:30:00 is 1 day, 2 hours, 30
  // minutes. Parts that are zero are left out.
  const own = ['1.02:30:00', '00:45:00', '2.00:00:00'].map((span) => reminderText(6, span));
  expect(own).toEqual(['提前1天2小时30分钟', '提前45分钟', '提前2天']);
  expect([reminderText(0), reminderText(5), reminderText(undefined)]).toEqual(['不提醒', '提前1天', '']);
});

test('an appointment of the mail calendar is read as text', () => {
  // Tags, the image with its handler included, leave no trace in the text; paragraphs become lines
  // and `&amp;` becomes a plain &.
  const text =
    '<html>\r\n<body>\r\n<p>议程</p><img src=x onerror="alert(1)"><p>第二项 &amp; 其他</p></body></html>';
  const event = { start: '2025-03-04T09:00:00+08:00', end: '2025-03-04T10:00:00', body: { text } };
  expect(
    detailOfAppointment({ ...event, requiredAttendeesName: [], organizer: { name: '林书瑶' } }),
  ).toMatchObject({
    startValue: '2025-03-04 09:00:00',
    endValue: '2025-03-04 10:00:00',
    selectPeopleArr: [{ name: '林书瑶' }],
    themeContent: '议程\n第二项 & 其他',
  });
});
