import { dateText } from '@app/services/tools/days';
import type { SportAchievement, WeekSteps } from '../records';

/** A day or a week in the strip. */
export interface StepColumn {
  key: string;
  label: string;
  /** Over what is told of it. */
  title: string;
  count: number;
  /** What the server is asked about it with. */
  query: Record<string, string>;
}

/** The newest day comes first, and stands at the right. */
export const dayColumns = (days: Record<string, number>): StepColumn[] =>
  Object.entries(days)
    .map(([key, count]) => ({
      key,
      label: dateText(key, 'M/D') || key,
      title: key,
      count: Number(count) || 0,
      query: { sportDate: key },
    }))
    .reverse();

export const weekColumns = (weeks: readonly WeekSteps[]): StepColumn[] =>
  weeks
    .map(({ weekStart, weekEnd, steps }) => {
      const between = (pattern: string, word: string) =>
        [weekStart, weekEnd].map((day) => dateText(day, pattern)).join(word);
      return {
        key: weekStart,
        label: between('M/D', '-'),
        title: between('M月D日', '至'),
        count: Number(steps) || 0,
        query: { weekStart, weekEnd },
      };
    })
    .reverse();

export const HIGHEST = 280;
const LOWEST = 10;

/** Of a bar; 0 for a day without steps. */
export const barHeight = (count: number, most: number) =>
  count > 0 ? Math.max(LOWEST, (HIGHEST * count) / most) : 0;

function dayOr(date: string | undefined, text: (day: string) => string) {
  const day = dateText(date, 'YYYY年MM月DD日');
  return day ? text(day) : '暂无';
}

export const achievementRows = (score: SportAchievement = {}) => [
  {
    title: '天数',
    note: dayOr(score.startDate, (day) => `从${day}开始`),
    count: score.totalDays ?? 0,
    unit: '天',
  },
  {
    title: '总步数',
    note: `累计行走${score.distance ?? 0}公里`,
    count: score.totalSteps ?? 0,
    unit: '步',
  },
  {
    title: '单日最高纪录',
    note: dayOr(score.topStepDate, (day) => day),
    count: score.topStep ?? 0,
    unit: '步',
  },
];
