/*
 * Draws conference covers and table plans as SVG text, and makes the addresses under which they
 * are fetched. The covers are put together once, when the module loads, while a table plan is
 * drawn anew for each request. addressOf writes a name into an address and pictureNamed finds the
 * drawing for that name when the request comes in, so both must agree on the names.
 */
import type { Call } from '../types';

/**
 * Drawings are measured in viewBox units and shown three times as large: 360 by 203 becomes 1080
 * by 609.
 */
const svg = (width: number, height: number, drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * 3}" height="${height * 3}" viewBox="0 0 ${width} ${height}">${drawing}</svg>`;

/**
 * Has to come first in a drawing, since later shapes are painted over it. The gradient's id is
 * fixed, so one drawing can hold one ground, and the rectangle has the size that pictureNamed
 * gives to covers.
 */
const ground = (from: string, to: string) =>
  `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs><rect width="360" height="203" fill="url(#g)"/>`;

/** Heads in the rows before a stage. */
const audience = (fill: string) =>
  [0, 1, 2]
    .flatMap((row) =>
      Array.from({ length: 15 }, (_, at) => {
        // Heads are 26 apart and the middle row is shifted by half of that, so they stand in the
        // gaps: row 0 starts at -6, row 1 at 7. Starting left of the edge leaves no empty border.
        const x = at * 26 + (row % 2) * 13 - 6;
        // Rows lie at 158, 175 and 192. Nearer rows are drawn later and cover those behind;
        // shoulders that reach below 203 are cut off by the viewBox.
        const y = 158 + row * 17;
        return `<circle cx="${x}" cy="${y}" r="7"/><path d="M${x - 11} ${y + 22}q0-14 11-14t11 14z"/>`;
      }),
    )
    .join('')
    .replace(/^/, `<g fill="${fill}">`)
    .concat('</g>');

/**
 * Left edges of the towers. Each needs a height at the same index in the list below, or its
 * coordinates become NaN.
 */
const towers = [22, 58, 96, 130, 168, 204, 246, 284, 318]
  .map((x, at) => {
    // The upper edge, so a smaller number is a taller tower: 40 gives a height of 203 - 40 = 163,
    // down to the lower edge of the picture.
    const top = [96, 62, 84, 40, 72, 28, 66, 90, 54][at];
    // Opacity runs through about 0.55, 0.7 and 0.85 in turn. The windows are five strokes 12
    // apart, from 12 to 60 below the top.
    return `<rect x="${x}" y="${top}" width="28" height="${203 - top}" rx="2" fill="#fff" opacity="${0.55 + (at % 3) * 0.15}"/><path d="M${x + 6} ${top + 12}h16m-16 12h16m-16 12h16m-16 12h16m-16 12h16" stroke="#2C8C9B" stroke-width="3" opacity=".5"/>`;
  })
  .join('');

/**
 * The table of conferences and the images of detailOf use these keys, so a renamed cover must be
 * renamed there as well.
 */
const covers: Record<string, string> = {
  stage: `${ground('#2F7BEA', '#12306E')}<path d="M110 0L50 203h100zM250 0l60 203H210z" fill="#fff" opacity=".1"/>
<rect x="84" y="32" width="192" height="88" rx="6" fill="#fff" opacity=".95"/><path d="M104 100l36-28 30 16 42-38 46 12" fill="none" stroke="#2F7BEA" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>${audience('#0B2250')}`,
  skyline: `${ground('#3FA7B8', '#1C5E7D')}<circle cx="286" cy="40" r="18" fill="#FFE9B8"/>${towers}`,
  leaves: `${ground('#4DB584', '#1D6F5B')}<path d="M0 203q60-70 130-44t120-30 110 20v54z" fill="#fff" opacity=".16"/>
<g fill="#E9FBEF"><path d="M180 168q-62-34-44-112 62 18 44 112z"/><path d="M184 168q-6-76 58-96 12 74-58 96z" opacity=".75"/></g><path d="M181 190V104" stroke="#1D6F5B" stroke-width="3"/>`,
  charts: `${ground('#7A6BF0', '#37308C')}<g fill="#fff"><rect x="88" y="112" width="26" height="48" rx="3" opacity=".6"/><rect x="126" y="88" width="26" height="72" rx="3" opacity=".75"/><rect x="164" y="100" width="26" height="60" rx="3" opacity=".6"/><rect x="202" y="64" width="26" height="96" rx="3" opacity=".9"/><rect x="240" y="46" width="26" height="114" rx="3"/></g>
<path d="M74 168h212" stroke="#fff" stroke-width="3" stroke-linecap="round"/><path d="M96 92l42-26 38 12 40-36 46-14" fill="none" stroke="#FFD27A" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>`,
  venue: `${ground('#F3B27A', '#B75E3C')}<path d="M40 170h280L290 84 180 44 70 84z" fill="#fff" opacity=".92"/><path d="M84 92v78m32-90v90m32-100v100m32-108v108m32-108v108m32-98v98m32-88v88" stroke="#C9784E" stroke-width="5"/><path d="M0 203v-22h360v22z" fill="#7C3A26"/>`,
};

/** A dining hall from above, with one of its tables marked. */
const tablePlan = (marked: number) =>
  svg(
    328,
    190,
    `<rect width="328" height="190" fill="#F7F2EA"/><rect x="104" width="120" height="16" fill="#C9A66B"/><text x="164" y="12" font-size="10" fill="#fff" text-anchor="middle" font-family="sans-serif">舞台</text>
${Array.from({ length: 12 }, (_, at) => {
  const [x, y] = [40 + (at % 6) * 50, 62 + Math.floor(at / 6) * 74];
  const isMarked = at + 1 === marked;
  return `<circle cx="${x}" cy="${y}" r="20" fill="none" stroke="#D9CBB5" stroke-width="6" stroke-dasharray="6 9.700"/><circle cx="${x}" cy="${y}" r="15" fill="${isMarked ? '#0080FF' : '#fff'}" stroke="#D9CBB5"/><text x="${x}" y="${y + 4}" font-size="12" fill="${isMarked ? '#fff' : '#8A7A62'}" text-anchor="middle" font-family="sans-serif">${at + 1}</text>`;
}).join('')}`,
  );

/** By the name that `addressOf` gave it. */
export function pictureNamed(name = ''): string | undefined {
  // Asks for own keys, as a plain lookup of a name such as "constructor" would find something
  // inherited.
  if (Object.hasOwn(covers, name)) return svg(360, 203, covers[name]);
  // "table8" marks the eighth table, at index 7: x = 40 + 1 * 50 = 90, y = 62 + 1 * 74 = 136. The
  // plan has twelve tables, and a higher number gives it with none marked.
  const table = /^table(\d+)$/.exec(name);
  return table ? tablePlan(Number(table[1])) : undefined;
}

/**
 * The path is put in as it stands, so callers encode what they add to it, as materialList does
 * with file names.
 */
export const fileAddress = ({ origin, root }: Call, path: string) =>
  `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Conference/${path}`;

/** Address of a picture; no name, no address. */
export const addressOf = (call: Call, name: string) => name && fileAddress(call, `Picture?name=${name}`);
