import { words } from '@app/services/tools/words';

const isNamed = (name?: string | null): name is string => !!name && name !== 'null';

/** The check item from its first level down to the last one that was chosen. */
export function pathOf(one?: string | null, two?: string | null, three?: string | null) {
  if (isNamed(three)) return [one, two, three].join('/');
  return isNamed(two) ? words`${one}/${two}` : (one ?? '');
}

/** Several descriptions end with a semicolon each, a single one stands by itself. */
export const joined = (names: readonly string[]) =>
  names.length === 1 ? names[0] : names.map((name) => words`${name};`).join('');
