import type { Account, World } from './types';

/** Records that each user has for themselves, kept under a name of their own and made when first asked for. */
export const personal =
  <T>(name: string, seed: (world: World, user: Account) => T[]) =>
  (world: World, user: Account): T[] => {
    const all = world.slice(name, () => new Map<string, T[]>());
    const known = all.get(user.id) ?? seed(world, user);
    all.set(user.id, known);
    return known;
  };

/** One page of a list; they count from 1. */
export function pageOf<T>(list: T[], query: Record<string, string>): T[] {
  const size = Number(query.pageSize) || 10;
  const from = (Math.max(1, Number(query.pageIndex) || 0) - 1) * size;
  return list.slice(from, from + size);
}
