import dayjs, { type Dayjs } from 'dayjs';
import type { World } from '../types';
import { controlsOf } from '../world';

/** Business unit, city and project, and what it sells on an ordinary day, in ten thousand yuan. */
const lines = `20 华东区域公司 0571 杭州 PJ0571-01 望潮府一期 380
20 华东区域公司 0571 杭州 PJ0571-02 望潮府二期 920
20 华东区域公司 0571 杭州 PJ0571-03 滨江云麓二期 760
20 华东区域公司 0512 苏州 PJ0512-01 云栖里 540
20 华东区域公司 0512 苏州 PJ0512-02 金鸡湖畔花园 610
20 华东区域公司 0574 宁波 PJ0574-01 东钱湖康养社区 210
30 华南区域公司 020 广州 PJ0020-01 岚汇中心 430
30 华南区域公司 020 广州 PJ0020-02 珠江云麓 690
30 华南区域公司 0755 深圳 PJ0755-01 前海岚峰大厦 480
50 岚峰商业 0571 杭州 PJ0571-04 岚汇中心（钱江） 260
50 岚峰商业 0512 苏州 PJ0512-03 岚汇天地 170`;

export interface Project {
  unitCode: string;
  unitName: string;
  cityCode: string;
  cityName: string;
  code: string;
  name: string;
  size: number;
}

const projects = lines.split('\n').map((line): Project => {
  const [unitCode, unitName, cityCode, cityName, code, name, size] = line.split(' ');
  return { unitCode, unitName, cityCode, cityName, code, name, size: Number(size) };
});

/** 0 sees the group, 1 a business unit, 2 a city. Those who read the reports work for the headquarters. */
export const levelOf = (world: World): number => controlsOf(world).salesLevel ?? 0;

export function projectsOf(world: World) {
  const level = levelOf(world);
  const [{ unitCode, cityCode }] = projects;
  return projects.filter(
    (project) => (level < 1 || project.unitCode === unitCode) && (level < 2 || project.cityCode === cityCode),
  );
}

/** One entry for each value of a field, with its rows. */
export const grouped = <T>(rows: readonly T[], keyOf: (row: T) => string) =>
  [...new Set(rows.map(keyOf))].map((key) => rows.filter((row) => keyOf(row) === key));

const counted = ['newPhones', 'oldPhones', 'newVisitors', 'oldVisitors'] as const;
const amounts = ['signed', 'outside', 'subscription', 'refundSubscription', 'refundHouse'] as const;
export type Figure = (typeof counted)[number] | (typeof amounts)[number];
export type Sales = Record<Figure, number>;

/** The same for a day in each start, between 0 and 1. */
function chance(project: Project, day: number, salt: number) {
  const wave = Math.sin(day * 12.9898 + 78.233 * salt + project.size * 37.719) * 43758.5453;
  return wave - Math.floor(wave);
}

/** What a project sells on a day: more at weekends and towards the end of a quarter, and every year a little more. */
function salesOn(project: Project, date: Dayjs): Sales {
  const day = Math.floor(date.valueOf() / 86_400_000);
  const luck = (salt: number) => chance(project, day, salt);
  const busy = (date.day() % 6 ? 0.8 : 1.5) * (date.month() % 3 === 2 ? 1.2 : 0.95);
  const size = project.size * busy * (1 + (date.year() - 2024) * 0.06);
  const people = Math.round(size / 40);
  return {
    signed: size * (0.5 + luck(1)),
    outside: size * 0.12 * luck(2),
    subscription: size * (0.6 + luck(3)),
    refundSubscription: luck(4) > 0.8 ? size * 0.3 * luck(5) : 0,
    refundHouse: luck(6) > 0.94 ? size * 0.4 * luck(7) : 0,
    newPhones: Math.round(people * (0.4 + luck(8))),
    oldPhones: Math.round(people * 0.3 * luck(9)),
    newVisitors: Math.round(people * (0.6 + luck(10))),
    oldVisitors: Math.round(people * 0.5 * luck(11)),
  };
}

export const daysBetween = (from: Dayjs, to: Dayjs) =>
  Array.from({ length: Math.max(0, to.diff(from, 'day') + 1) }, (_, at) => from.add(at, 'day'));

/** Of some projects together, from a day to another one. */
export function salesOf(sellers: readonly Project[], from: Dayjs, to: Dayjs): Sales {
  const sum = Object.fromEntries([...amounts, ...counted].map((figure) => [figure, 0])) as Sales;
  for (const day of daysBetween(from, to))
    for (const project of sellers)
      for (const [figure, value] of Object.entries(salesOn(project, day))) sum[figure as Figure] += value;
  // As it comes out of a division in the reports' own server.
  for (const figure of amounts) sum[figure] = Math.round(sum[figure] * 10_000) / 10_000;
  return sum;
}

export const todayOf = (world: World) => dayjs(world.now()).startOf('day');
