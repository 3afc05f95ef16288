export interface Participant {
  name?: string;
  /** User id. */
  code?: string;
}

const pageSize = 10;

/** Full pages, and one with the rest, also when nobody is left for it. */
export function participantPages(people: Participant[]): Participant[][] {
  const count = Math.floor(people.length / pageSize) + 1;
  return Array.from({ length: count }, (_, page) => people.slice(page * pageSize, (page + 1) * pageSize));
}

/** Without the note in brackets that tells accounts apart. */
export const shortName = (name = '') => name.split(/[（(]/)[0];
