/** Marks of the account before the name, and what stands in brackets behind it. */
const additions = /[vsaicd]-|[1-9]|[(（].*[)）]/gi;

/** The name of a person as others know it. */
export const plainName = (displayName = '') => displayName.replace(additions, '');

const brackets = /[(（].*[)）]/;
/** A name without the department that stands in brackets behind it. */
export const withoutBrackets = (name = '') => name.replace(brackets, '');

/** Emoji, framed digits and other signs that are no part of a name. */
const pictures =
  /[\u{1F000}-\u{1FBFF}][\u200D\uFE0F]?|[\d*#]\uFE0F\u20E3|[\d#]\u20E3|[\u203C-\u3299]\uFE0F\u200D?|[\u2122-\u2B55\u303D\u3030\u00A9\u00AE]/gu;

/** A name as it is taken from the keyboard. */
export const tidyName = (text: string) => text.replace(pictures, '').trim();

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
