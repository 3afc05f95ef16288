/*
 * Ranks employees by the words in their position and finds them by organisation or code.
 */
import { type Employee, employeesOf, findEmployee } from '../company/employees';
import type { World } from '../types';

/** The first that a position contains. */
const grades: [word: string, grade: number][] = [
  ['总裁助理', 7],
  ['总裁', 10],
  ['总经理', 9],
  ['总监', 8],
  ['经理', 7],
  ['主管', 6],
  ['工程师', 5],
];

/**
 * The list's order decides: 总裁助理 also contains 总裁 but gets 7, not 10. No match gives 4.
 */
export const gradeOf = ({ position }: Employee) => grades.find(([word]) => position.includes(word))?.[1] ?? 4;

/** Who leads an organisation is its first. */
export const headOf = (world: World, organizationId: string) =>
  employeesOf(world).find((employee) => employee.organizationId === organizationId);

/**
 * Codes without an employee drop out; anything but an array gives nobody.
 */
export const peopleOf = (world: World, codes: unknown) =>
  (Array.isArray(codes) ? codes : []).flatMap((code) => findEmployee(world, String(code)) ?? []);
