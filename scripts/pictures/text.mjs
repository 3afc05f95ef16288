import { readFileSync } from 'node:fs';
import { colours } from './paint.mjs';

const outlines = JSON.parse(readFileSync(new URL('letters.json', import.meta.url), 'utf8'));

/** Letters without an outline; the run names them at its end. */
export const unknownLetters = new Set();

function outlineOf(letter, weight) {
  const outline = outlines[weight][letter];
  if (!outline) unknownLetters.add(letter);
  return outline ?? [0, ''];
}

export const widthOf = (words, size, { weight = 'bold', gap = 0 } = {}) =>
  [...words].reduce((sum, letter) => sum + (outlineOf(letter, weight)[0] * size) / 1000 + gap, -gap);

/** Words on a base line, drawn as outlines: no font of the machine has a say in them. */
export function text(
  x,
  y,
  size,
  colour,
  words,
  { weight = 'bold', align = 'middle', gap = 0, more = '' } = {},
) {
  const width = widthOf(words, size, { weight, gap });
  let at = x - { start: 0, middle: width / 2, end: width }[align];
  const letters = [...words].map((letter) => {
    const [advance, path] = outlineOf(letter, weight);
    const placed = `<path transform="translate(${at.toFixed(2)} ${y}) scale(${size / 1000})" d="${path}"/>`;
    at += (advance * size) / 1000 + gap;
    return path ? placed : '';
  });
  return `<g fill="${colours[colour] ?? colour}" ${more}>${letters.join('')}</g>`;
}
