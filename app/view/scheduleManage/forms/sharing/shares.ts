import { globals } from '@app/services/globals';
import type { ScheduleShareEntry, SharePowerType } from '../../schedules';

declare module '@app/services/globals' {
  interface Globals {
    /** Names of the rights to see a calendar, as the server has last given them. */
    sharePowers?: Record<string, string>;
  }
}

const builtIn: Record<string, string> = { 0: '允许查看忙闲', 1: '允许查看详情', 2: '允许查看标题' };

export const sharePowers = () => globals.sharePowers ?? builtIn;

export const powerOptions = () =>
  Object.entries(sharePowers())
    .sort(([a], [b]) => a.localeCompare(b, undefined, { numeric: true }))
    .map(([value, label]) => ({ value, label }));

/** The entries with those of the others that they lack. */
export function joined(users: readonly ScheduleShareEntry[], others: readonly ScheduleShareEntry[]) {
  const known = new Set(users.map(({ sharedUserCode }) => sharedUserCode));
  return [...users, ...others.filter(({ sharedUserCode }) => !known.has(sharedUserCode))];
}

export const hasPower = ({ powerType }: ScheduleShareEntry) => powerType !== undefined && powerType !== null;

/** Entries without a right of their own get the usual one. */
export const withPowers = (users: readonly ScheduleShareEntry[], usual: SharePowerType) =>
  users.map((user) => (hasPower(user) ? user : { ...user, powerType: usual }));
