import type { Account, World } from '../types';

/** Records that each user has for themselves, kept under a name of their own and made when first asked for. */
export const personal =
  <T>(name: string, seed: (world: World, user: Account) => T[]) =>
  (world: World, user: Account): T[] => {
    const all = world.slice(name, () => new Map<string, T[]>());
    const known = all.get(user.id) ?? seed(world, user);
    all.set(user.id, known);
    return known;
  };

/** One page of a list; `first` is the number of the first page. */
export function pageOf<T>(list: T[], query: Record<string, string>, first: 0 | 1): T[] {
  const size = Number(query.pageSize) || 10;
  const from = (Math.max(first, Number(query.pageIndex) || 0) - first) * size;
  return list.slice(from, from + size);
}
