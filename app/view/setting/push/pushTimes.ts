import { MarketingDailyReportApi } from '@app/services/api/MarketingDailyReportApi';
import { SettingApi } from '@app/services/api/SettingApi';
import { globals } from '@app/services/globals';
import type { Change } from '@app/services/request/ask';
import { twoDigits } from '@app/services/tools/days';

/** When a report comes. */
export interface PushTime {
  /** "HH:mm" */
  time: string;
  /** 1 Monday to 7 Sunday, of one that comes weekly. */
  day?: number;
}

/** The modules with a time, by their key. */
export const firstTimes = {
  marketingDailyReport: { time: '18:00' } as PushTime,
  projectDaily: { time: '18:00' } as PushTime,
  usageStatistics: { time: '18:00', day: 1 } as PushTime,
};
export type TimedModule = keyof typeof firstTimes;

export const isTimed = (key: string): key is TimedModule => Object.hasOwn(firstTimes, key);

/** The minutes that the project daily report may come at, and those that can be chosen. */
const minutes = ['00', '30'];
const days = [...'一二三四五六日'].map((sign, at) => ({ value: at + 1, label: `星期${sign}` }));
const clock = [
  Array.from({ length: 24 }, (_, hour) => ({ value: twoDigits(hour), label: `${twoDigits(hour)}时` })),
  minutes.map((value) => ({ value, label: `${value}分` })),
];

/** A time as a server writes it; undefined for anything else. */
export const timeIn = (text: unknown) => /^([01]\d|2[0-3]):[0-5]\d/.exec(String(text))?.[0];

/** The half hour in which a time lies. */
export function halfHourOf(text: unknown) {
  const time = timeIn(text);
  return time && `${time.slice(0, 2)}:${Number(time.slice(3)) < 30 ? '00' : '30'}`;
}

export const dayIn = (day: unknown) => days.find(({ value }) => value === Number(day))?.value;

export const columnsOf = ({ day }: PushTime) => (day ? [days, ...clock] : clock);
export const pickedOf = ({ time, day }: PushTime) => [...(day ? [day] : []), ...time.split(':')];
export const timeOf = (picked: ReadonlyArray<string | number>): PushTime => ({
  time: picked.slice(-2).join(':'),
  ...(picked.length > 2 && { day: Number(picked[0]) }),
});

export function textOf({ time, day }: PushTime) {
  const [hour, minute] = time.split(':');
  const clockText = `${hour}时:${minute}分`;
  return day ? `每周\u00A0\u00A0${days[day - 1].label} ${clockText}` : `每天\u00A0\u00A0${clockText}`;
}

/** What tells the servers; each report has another one. */
export const savingOf = (key: TimedModule, { time, day }: PushTime, id: string | number): Change => {
  const { logonName: username, id: userid } = globals.userInfo ?? {};
  switch (key) {
    case 'marketingDailyReport':
      return {
        url: MarketingDailyReportApi.setPushTimeApi,
        by: 'post',
        body: { pushTime: time, username, userid },
      };
    case 'projectDaily':
      return { url: MarketingDailyReportApi.projectSetPushTimeUrl, by: 'get', body: { id, on: true, time } };
    case 'usageStatistics':
      return {
        url: SettingApi.saveUserSetting,
        by: 'post',
        body: [{ DayOfWeek: day, RemindTime: time, IsEnable: true }],
        mayLackState: true,
      };
  }
};
