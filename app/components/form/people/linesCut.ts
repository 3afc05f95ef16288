/** How many names stand on the first so many lines, by where each of them begins. */
export function linesCut(tops: readonly number[], lines: number) {
  const numbers = [...new Set(tops)].sort((a, b) => a - b);
  const first = tops.findIndex((top) => numbers.indexOf(top) >= lines);
  return first < 0 ? tops.length : first;
}
