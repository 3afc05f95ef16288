import { pinyin } from 'pinyin-pro';
import { type Employee, everybodyOf } from '../company/employees';
import type { World } from '../types';

const initials = new Map<string, string>();

/** 章建平: zjp. */
function initialsOf(name: string) {
  const known = initials.get(name);
  if (known !== undefined) return known;
  const letters = pinyin(name, { pattern: 'first', toneType: 'none', surname: 'head', type: 'array' }).join(
    '',
  );
  initials.set(name, letters);
  return letters;
}

const keysOf = ({ displayName, logonName, mobile, telephone }: Employee) =>
  [displayName, logonName, mobile, telephone, initialsOf(displayName)].map((key) => key.toLowerCase());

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
