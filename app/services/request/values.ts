/** Names of a record's fields that came as null. Copies of the record have it, too; its JSON text does not. */
const emptyFields = Symbol('emptyFields');

/** So many entries of a list came as null. */
const leftOut = Symbol('leftOut');
export const leftOutOf = (list: any): number => list?.[leftOut] ?? 0;

function withoutNullEntries(list: any[]) {
  const given = list.filter((each) => each !== null).map(withoutNulls);
  if (given.length < list.length)
    Object.defineProperty(given, leftOut, { value: list.length - given.length });
  return given;
}

const isNumber = (value: unknown) => typeof value === 'number';

/**
 * What the app gets to see of an answer: a value that is null is the same as one that was left out, and entries of lists
 * that are null do not exist. Only numbers keep their places, which say what each of them is: the day, or the month.
 */
export function withoutNulls(value: any): any {
  if (Array.isArray(value))
    return value.some(isNumber) ? value.map((each) => each ?? undefined) : withoutNullEntries(value);
  if (typeof value !== 'object' || value === null) return value;
  const entries = Object.entries(value);
  const given = entries.filter(([, each]) => each !== null);
  const record = Object.fromEntries(given.map(([name, each]) => [name, withoutNulls(each)]));
  if (given.length === entries.length) return record;
  return { ...record, [emptyFields]: entries.flatMap(([name, each]) => (each === null ? [name] : [])) };
}

/** Also as null. */
export const wasSent = (record: any, name: string): boolean =>
  name in record || !!record[emptyFields]?.includes(name);

/** Of a record whose names are data themselves: those that came as null are the last ones. */
export const entriesOf = <T>(record: Record<string, T>): Array<[name: string, value: T | undefined]> => [
  ...Object.entries(record),
  ...((record as any)[emptyFields] ?? []).map((name: string) => [name, undefined]),
];

/** What goes to a server. A record that came from there goes back as it came, with its nulls. */
export const jsonText = (body: unknown): string =>
  JSON.stringify(body, (_, value) =>
    value?.[emptyFields]
      ? { ...Object.fromEntries(value[emptyFields].map((name: string) => [name, null])), ...value }
      : value,
  );
