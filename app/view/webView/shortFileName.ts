const LONGEST = 12;

/** A long file name without its middle, so that the ending stays in sight. */
export function shortFileName(name = '') {
  const dot = name.lastIndexOf('.');
  return name.length <= LONGEST || dot < 0 ? name : `${name.slice(0, 3)}…${name.slice(Math.max(3, dot - 3))}`;
}
