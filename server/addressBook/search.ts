import { type Employee, everybodyOf } from '../company/employees';
import { spellingsOf } from '../company/letters';
import type { World } from '../types';

const keysOf = ({ displayName, logonName, mobile, telephone }: Employee) => [
  ...spellingsOf(displayName),
  logonName.toLowerCase(),
  mobile,
  telephone,
];

/** By name, its letters, account or number; those that begin with the text come first. */
export function findColleagues(world: World, wanted: string) {
  const text = wanted.trim().toLowerCase();
  if (!text) return [];
  const first: Employee[] = [];
  const others: Employee[] = [];
  for (const employee of everybodyOf(world)) {
    const keys = keysOf(employee);
    if (keys.some((key) => key.startsWith(text))) first.push(employee);
    else if (keys.some((key) => key.includes(text))) others.push(employee);
  }
  return [...first, ...others];
}
