/** Marks of the account before the name, and what stands in brackets behind it. */
const additions = /[vsaicd]-|[1-9]|[(（].*[)）]/gi;

/** The name of a person as others know it. */
export const plainName = (displayName = '') => displayName.replace(additions, '');

const brackets = /[(（].*[)）]/;
/** A name without the department that stands in brackets behind it. */
export const withoutBrackets = (name = '') => name.replace(brackets, '');

interface Named {
  displayName?: string | null;
  userName?: string | null;
  name?: string | null;
  /** Written so by one of the services. */
  disPlayName?: string | null;
}

/** What a person, a group or a place is called, whichever field its list has it in. */
export const nameOf = ({ displayName, name, userName, disPlayName }: Named) =>
  displayName || name || userName || disPlayName || '';
