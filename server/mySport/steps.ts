import dayjs from 'dayjs';
import { type Employee, employeesOf } from '../company/employees';
import { type Organization, organizationById, pathOf } from '../company/organizations';
import type { World } from '../types';

export const DAY = 'YYYY-MM-DD';
/** How long steps have been counted. */
const FIRST_DAYS = 236;
const METRES = 0.68;

/** The same for the same text, from 0 to 1. */
function chance(text: string) {
  let hash = 2166136261;
  for (const letter of text) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}

/** What phones have sent, by person and day. */
const sentSteps = (world: World) => world.slice('steps', () => new Map<string, number>());

export const keepSteps = (world: World, id: string, day: string, steps: number) =>
  sentSteps(world).set(`${id}/${day}`, steps);

export function stepsOn(world: World, id: string, day: string) {
  const sent = sentSteps(world).get(`${id}/${day}`);
  if (sent !== undefined) return sent;
  const [habit, luck] = [chance(id), chance(`${id}/${day}`)];
  // Now and then the phone stays at home.
  if (luck < 0.04 && day !== dayjs(world.now()).format(DAY)) return 0;
  const isFree = [0, 6].includes(dayjs(day).day());
  return Math.round((2200 + habit * 7000 + luck * 8200) * (isFree ? 0.7 : 1));
}

/** Who has liked somebody's steps of a day. */
export function likersOf(world: World, id: string, day: string) {
  const all = world.slice('stepLikes', () => new Map<string, Set<string>>());
  const key = `${id}/${day}`;
  const likers =
    all.get(key) ??
    new Set(
      employeesOf(world)
        .filter((one) => one.id !== id && one.logonName !== 'zhouyu' && chance(`${key}/${one.id}`) < 0.08)
        .map((one) => one.id),
    );
  all.set(key, likers);
  return likers;
}

/** Those who belong to an organisation, or to one below it. */
const staffIn = (world: World, organizationId?: string) =>
  employeesOf(world).filter(
    (employee) =>
      !organizationId ||
      pathOf(employee.organizationId).some((organization) => organization.id === organizationId),
  );

/** The unit in which somebody works, and the one above it. */
export const departmentsOf = ({ organizationId }: Employee): Organization[] =>
  pathOf(organizationId).slice(2).slice(-2).reverse();

export const isDepartment = (id: string) => organizationById(id) !== undefined;

/** Everybody with the steps of some days, whoever has most first. */
export function rankingOf(world: World, days: readonly string[], organizationId?: string) {
  const rows = staffIn(world, organizationId).map(({ id, displayName }) => ({
    id,
    name: displayName,
    steps: days.reduce((sum, day) => sum + stepsOn(world, id, day), 0),
  }));
  return rows.sort((one, other) => other.steps - one.steps);
}

/** What somebody has done in some days, and the places that it brought. */
export function resultOf(world: World, user: Employee, days: readonly string[]) {
  const placeIn = (organizationId?: string) =>
    rankingOf(world, days, organizationId).findIndex(({ id }) => id === user.id) + 1;
  return {
    steps: days.reduce((sum, day) => sum + stepsOn(world, user.id, day), 0),
    thumbs: days.reduce((sum, day) => sum + likersOf(world, user.id, day).size, 0),
    rankInCompany: placeIn(),
    rankInDepartments: departmentsOf(user).map(({ id, name }) => ({ departName: name, rank: placeIn(id) })),
  };
}

/** The last days, today first. */
export const daysBefore = (world: World, count: number) =>
  Array.from({ length: count }, (_, at) => dayjs(world.now()).subtract(at, 'day').format(DAY));

/** The days of a week from Monday on, as far as they have come. */
export function weekBefore(world: World, weeks: number) {
  const now = dayjs(world.now());
  const monday = now.subtract(((now.day() + 6) % 7) + weeks * 7, 'day');
  const days = Array.from({ length: 7 }, (_, at) => monday.add(at, 'day').format(DAY));
  return { days: days.filter((day) => day <= now.format(DAY)), first: days[0], last: days[6] };
}

export function achievementsOf(world: World, { id }: Employee) {
  const days = daysBefore(world, FIRST_DAYS);
  const steps = days.map((day) => stepsOn(world, id, day));
  const totalSteps = steps.reduce((sum, each) => sum + each, 0);
  const topStep = Math.max(...steps);
  return {
    startDate: `${days.at(-1)}T00:00:00`,
    totalDays: steps.filter(Boolean).length,
    distance: Number(((totalSteps * METRES) / 1000).toFixed(1)),
    totalSteps,
    topStep,
    topStepDate: `${days[steps.indexOf(topStep)]}T00:00:00`,
  };
}
