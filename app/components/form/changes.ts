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

const kindOf = (value: unknown) =>
  Array.isArray(value) ? 'list' : value === null ? 'undefined' : typeof value;

/** Entries of an older version of the form may have another kind of value: they are left out. */
export function fittingIn<T extends object>(first: T, entries: Partial<T>): Partial<T> {
  const fits = ([key, value]: [string, unknown]) => {
    const known = first[key as keyof T];
    return kindOf(known) === 'undefined' || value === undefined || kindOf(known) === kindOf(value);
  };
  return Object.fromEntries(Object.entries(entries).filter(fits)) as Partial<T>;
}
