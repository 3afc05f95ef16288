/** What was entered and differs from what stood there first: an entry that was taken back counts as none. */
export function changedIn<T extends object>(first: T, entries: Partial<T>): Partial<T> {
  const changed = Object.entries(entries).filter(
    ([key, value]) => JSON.stringify(value) !== JSON.stringify(first[key as keyof T]),
  );
  return Object.fromEntries(changed) as Partial<T>;
}

export function without<T extends object>(entries: Partial<T>, keys: readonly (keyof T)[] = []): Partial<T> {
  const left = Object.entries(entries).filter(([key]) => !keys.includes(key as keyof T));
  return Object.fromEntries(left) as Partial<T>;
}
