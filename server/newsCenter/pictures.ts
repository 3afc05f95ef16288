/*
 * Draws the pictures of the news as SVG text, with no image files behind them. Small helpers such
 * as `tower`, `tree` and `person` return pieces of markup for a given place and size, and
 * `drawings` joins them into whole scenes when the module loads. `articlePicture` wraps a scene
 * into a complete SVG, while `sizeOf` gives only its measures so that a page can reserve the room.
 * Within a scene later pieces cover earlier ones, so their order is the order of depth.
 */
import { repeat } from '../drawing';

/** What the articles show, drawn: width, height and the drawing itself. */
type Drawing = [width: number, height: number, parts: string];

/**
 * The gradient has the fixed id "s", so a drawing can hold only one sky; a second would repeat the
 * id. The area is 640 high, and the view box cuts off what a lower drawing does not need.
 */
const sky = (high: string, low: string) =>
  `<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="${high}"/><stop offset="1" stop-color="${low}"/></linearGradient></defs><path d="M0 0h960v640H0z" fill="url(#s)"/>`;

/** A tower with lit or dark windows. */
const tower = (x: number, top: number, width: number, ground: number, wall: string, glass: string) =>
  `<path d="M${x} ${top}h${width}v${ground - top}h-${width}z" fill="${wall}"/><g fill="${glass}">${repeat(
    Math.floor((ground - top - 20) / 34),
    (row) =>
      repeat(
        Math.floor((width - 12) / 26),
        (column) => `<path d="M${x + 12 + column * 26} ${top + 16 + row * 34}h14v18h-14z"/>`,
      ),
  )}</g>`;

/**
 * `x` is the middle of the trunk and `ground` its foot. With size 90 the trunk is 18 wide and 90
 * high, the large crown has its centre 108 above the ground, and the smaller, lighter crown sits
 * 27 to the right over it.
 */
const tree = (x: number, ground: number, size: number) =>
  `<path d="M${x - size / 10} ${ground - size}h${size / 5}v${size}h-${size / 5}z" fill="#7B5B3C"/><circle cx="${x}" cy="${ground - size * 1.2}" r="${size * 0.62}" fill="#5C9A56"/><circle cx="${x + size * 0.3}" cy="${ground - size}" r="${size * 0.42}" fill="#74B268"/>`;

/** Somebody from the front, as tall as `size`; a helmet has a colour. */
const person = (x: number, ground: number, size: number, coat: string, helmet?: string) => {
  // All measures follow from `size`, so a child is just a smaller person. For size 100 on ground
  // 500 the radius of the head is 13 and its centre lies at 413, which puts the top of the head at
  // 400, exactly `size` above the ground.
  const r = size * 0.13;
  const head = ground - size + r;
  // The helmet is a half circle 1.3 times as wide as the head and rises a little above `size`.
  // Without a helmet the same place gets hair, whose lower edge curves up to leave the forehead
  // free.
  const top = helmet
    ? `<path d="M${x - r * 1.3} ${head - r * 0.2}a${r * 1.3} ${r * 1.3} 0 0 1 ${r * 2.6} 0z" fill="${helmet}"/>`
    : `<path d="M${x - r} ${head - r * 0.1}a${r} ${r} 0 0 1 ${r * 2} 0q-${r} -${r * 0.7} -${r * 2} 0z" fill="#3A3030"/>`;
  // The coat is 0.4 of the size wide and rounds off into shoulders at 0.7 of the height. Hair or
  // helmet comes last because it must cover the head.
  return `<path d="M${x - size * 0.2} ${ground}v-${size * 0.5}q0-${size * 0.2} ${size * 0.2}-${size * 0.2}t${size * 0.2} ${size * 0.2}v${size * 0.5}z" fill="${coat}"/><circle cx="${x}" cy="${head}" r="${r}" fill="#F1C7A3"/>${top}`;
};

/**
 * Users of this list take an index modulo 6, so its length and those remainders belong together.
 * Steps of 5 through six colours reach each colour once before any repeats, which keeps neighbours
 * different.
 */
const coats = ['#4B74A6', '#C9714E', '#5B8C7A', '#8A6FA8', '#D9A441', '#6D7F92'];
/** Rows of people who look to the front of a room. */
const audience = (top: number, rows: number) =>
  repeat(rows, (row) =>
    repeat(12 - row, (at) => {
      // Rows grow towards the viewer: 44, 60, 76 and 92 for the four rows of the hall. Nearer rows
      // also hold fewer people and are painted later, so they cover those behind.
      const size = 44 + row * 16;
      // The width of 960 is shared out among the seats of the row. Row 0 has 12 seats of 80, so
      // its first head is at 40; row 1 has 11 seats of about 87 and moves by a fifth of a seat,
      // which puts its first head near 61. The count of rows must stay below 12, or a row would
      // have no seats to divide by.
      const x = (at + 0.5 + (row % 2) * 0.2) * (960 / (12 - row));
      const y = top + row * 62;
      return `<path d="M${x - size * 0.7} ${y + size * 1.6}q0-${size} ${size * 0.7}-${size}t${size * 0.7} ${size}z" fill="${coats[(at * 5 + row) % 6]}"/><circle cx="${x}" cy="${y + size * 0.3}" r="${size * 0.36}" fill="#3B3434"/>`;
    }),
  );

/**
 * The keys are the names by which articles and picture attachments ask for a drawing, so renaming
 * one breaks those references. Coordinates are absolute and must fit the width and height given
 * first. Grids come from one counter: icon 5 of the phone is in column 5 % 4 = 1 and row 1, at 426
 * and 280. The lamps of the night follow the sagging cord through a sine: lamp 7 hangs in the
 * middle at 480 and 382, where the cord is at 380.
 */
const drawings: Record<string, Drawing> = {
  roof: [
    960,
    600,
    `${sky('#7DB4EC', '#FCE5CB')}<circle cx="770" cy="140" r="44" fill="#FFF4DC"/>
${tower(40, 300, 130, 600, '#C9D8E6', '#94B2CC')}${tower(800, 260, 140, 600, '#C9D8E6', '#94B2CC')}
${tower(260, 210, 320, 600, '#E8DDCF', '#7E9BB3')}<path d="M240 196h360v20H240z" fill="#A9A29A"/>
<g stroke="#E2762B" stroke-width="10" fill="none"><path d="M690 600V60M360 92h480M690 60L360 92M690 60l150 32"/></g><path d="M420 92v70" stroke="#5A5A5A" stroke-width="3"/><path d="M396 160h48l-8 26h-32z" fill="#E2762B"/>
${person(320, 196, 84, '#F08A2C', '#F5C93B')}${person(380, 196, 80, '#F08A2C', '#F5C93B')}${person(520, 196, 84, '#3D6FA6', '#FFFFFF')}`,
  ],
  phone: [
    960,
    720,
    `<path d="M0 0h960v720H0z" fill="#E6F0FB"/><circle cx="180" cy="160" r="220" fill="#D3E5F9"/><circle cx="830" cy="620" r="240" fill="#D3E5F9"/>
<rect x="330" y="50" width="300" height="620" rx="40" fill="#2B3442"/><rect x="346" y="68" width="268" height="584" rx="26" fill="#F5F7FA"/>
<path d="M346 94a26 26 0 0 1 26-26h216a26 26 0 0 1 26 26v86H346z" fill="#2F86EE"/><path d="M372 118h110v16H372zM372 144h70v10h-70z" fill="#fff"/>
${repeat(8, (at) => `<rect x="${368 + (at % 4) * 58}" y="${204 + Math.floor(at / 4) * 76}" width="40" height="40" rx="12" fill="${coats[(at * 5) % 6]}"/><path d="M${372 + (at % 4) * 58} ${252 + Math.floor(at / 4) * 76}h32v7h-32z" fill="#C5CDD6"/>`)}
${repeat(3, (at) => `<rect x="362" y="${366 + at * 92}" width="236" height="78" rx="12" fill="#fff"/><circle cx="390" cy="${405 + at * 92}" r="14" fill="${coats[at]}"/><path d="M418 ${390 + at * 92}h130v10H418zM418 ${410 + at * 92}h90v8h-90z" fill="#C5CDD6"/>`)}`,
  ],
  garden: [
    960,
    600,
    `${sky('#A9D6F5', '#EAF6FB')}${tower(60, 130, 190, 420, '#F1E8DC', '#9DBFD4')}${tower(680, 90, 210, 420, '#F1E8DC', '#9DBFD4')}
<path d="M0 390q240-60 480 0t480 0v210H0z" fill="#8CC07A"/><path d="M360 600q-20-110 80-160 60-30 40-70h46q30 60-40 100-60 40-10 130z" fill="#EADCC4"/>
${tree(300, 430, 90)}${tree(620, 420, 110)}${tree(900, 470, 120)}${tree(40, 480, 130)}
${person(180, 560, 130, coats[1])}${person(236, 566, 92, coats[4])}${person(620, 566, 130, coats[2])}${person(690, 560, 136, coats[0])}${person(752, 570, 86, coats[3])}`,
  ],
  hall: [
    960,
    600,
    `<path d="M0 0h960v600H0z" fill="#3A4658"/><path d="M0 0h960v46H0z" fill="#2C3646"/>${repeat(6, (at) => `<circle cx="${110 + at * 148}" cy="46" r="12" fill="#FFE9B8"/>`)}
<rect x="210" y="84" width="540" height="190" rx="6" fill="#2F7FD6"/><path d="M210 220l130-60 90 40 120-70 200 96v48H210z" fill="#fff" opacity=".2"/><path d="M330 138h300v22H330zM400 178h160v12H400z" fill="#fff"/>
<path d="M120 290h720l40 50H80z" fill="#8A5A3C"/>${person(820, 312, 120, '#2A3442')}<path d="M792 250h56l-8 62h-40z" fill="#B9855C"/>${audience(352, 4)}`,
  ],
  keys: [
    960,
    640,
    `<path d="M0 0h960v640H0z" fill="#F3E9DC"/><path d="M0 520h960v120H0z" fill="#D8BE9C"/><path d="M540 70h270v450H540z" fill="#7C5236"/><path d="M562 92h226v428H562z" fill="#FFF7E6"/><path d="M562 92l120 40v388H562z" fill="#9A6A48"/><circle cx="662" cy="330" r="10" fill="#E8C15A"/>
<path d="M720 92h68v428h-68z" fill="#BFE0F2"/><path d="M80 110h300v210H80z" fill="#fff"/><path d="M110 140h150v18H110zM110 174h210v10H110zM110 198h180v10H110z" fill="#2F86EE" opacity=".6"/>
${person(270, 600, 330, coats[0])}${person(430, 600, 310, coats[1])}${person(520, 604, 190, coats[4])}
<g fill="none" stroke="#E0AE2F" stroke-width="9"><circle cx="352" cy="420" r="18"/><path d="M352 438v44M352 462h16M352 476h12"/></g>`,
  ],
  safety: [
    960,
    640,
    `${sky('#BFD9EE', '#F7EAD6')}<g stroke="#C98A3B" stroke-width="9" fill="none">${repeat(6, (at) => `<path d="M${60 + at * 168} 60v420"/>`)}${repeat(4, (at) => `<path d="M30 ${110 + at * 110}h900"/>`)}</g>
<path d="M0 470h960v170H0z" fill="#BCA27E"/><rect x="330" y="110" width="300" height="120" rx="6" fill="#1E9C6B"/><path d="M366 142h228v22H366zM404 182h152v14H404z" fill="#fff"/>
${repeat(6, (at) => person(120 + at * 144, 620, 260 - (at % 2) * 24, at % 3 === 1 ? '#2E6FB0' : '#F08A2C', at % 3 === 1 ? '#fff' : '#F5C93B'))}`,
  ],
  night: [
    960,
    600,
    `${sky('#1C2750', '#6B4C7E')}${repeat(24, (at) => `<circle cx="${(at * 173) % 960}" cy="${(at * 67) % 200}" r="2" fill="#fff"/>`)}
${tower(30, 160, 180, 470, '#2B3563', '#FFD98A')}${tower(250, 240, 200, 470, '#36406F', '#FFD98A')}${tower(520, 200, 170, 470, '#2B3563', '#FFD98A')}${tower(730, 130, 200, 470, '#36406F', '#FFD98A')}
<path d="M0 470h960v130H0z" fill="#4A3B5C"/>${repeat(6, (at) => `<path d="M${at * 160} 400h160v34H${at * 160}z" fill="${at % 2 ? '#E4573D' : '#F4B63F'}"/><path d="M${at * 160 + 14} 434h132v60H${at * 160 + 14}z" fill="#FFE9B8"/>`)}
<path d="M0 340q480 80 960 0" stroke="#FFE9B8" stroke-width="2" fill="none"/>${repeat(15, (at) => `<circle cx="${32 + at * 64}" cy="${344 + 38 * Math.sin((Math.PI * (at + 0.5)) / 15)}" r="7" fill="#FFE08A"/>`)}
${repeat(9, (at) => person(60 + at * 106, 590 - (at % 3) * 8, 112, coats[(at * 5) % 6]))}`,
  ],
  study: [
    960,
    600,
    `<path d="M0 0h960v600H0z" fill="#FBF1E6"/><path d="M0 0h960v92H0z" fill="#C8322B"/><path d="M300 34h360v24H300z" fill="#FFE6A6"/>
${repeat(3, (row) => `<path d="M60 ${140 + row * 84}h250v68H60zM650 ${140 + row * 84}h250v68H650z" fill="#B5835A"/>${repeat(9, (at) => `<path d="M${70 + at * 26} ${150 + row * 84 + (at % 3) * 5}h18v${56 - (at % 3) * 5}h-18zM${660 + at * 26} ${150 + row * 84 + (at % 2) * 6}h18v${56 - (at % 2) * 6}h-18z" fill="${['#C8322B', '#E2A23B', '#4B74A6'][(at + row) % 3]}"/>`)}`)}
<path d="M360 130h240v190H360z" fill="#BFDDF0"/><path d="M360 130h240v190H360zM480 130v190" fill="none" stroke="#fff" stroke-width="10"/>
${repeat(7, (at) => person(120 + at * 120, 560, 210, at % 2 ? '#4A5568' : '#7C8EA3'))}<path d="M40 470h880v50H40z" fill="#A5714A"/>${repeat(7, (at) => `<path d="M${86 + at * 120} 456h34l34 0v16H${86 + at * 120}z" fill="#fff"/><path d="M120 456v16" stroke="#D8C7B4"/>`)}`,
  ],
};

/** Without its size, as it was pasted into some articles. */
export const sizeOf = (name: string) => drawings[name]?.slice(0, 2) as [number, number] | undefined;

export function articlePicture(name: string): string | undefined {
  // The name can come from the path of a request. Checking for an own key keeps inherited names
  // such as "constructor" from being taken for a drawing.
  if (!Object.hasOwn(drawings, name)) return undefined;
  const [width, height, parts] = drawings[name];
  // The view box equals the size, so one unit of the drawing is one pixel at full size. The
  // namespace is needed because the SVG is also shown as an image of its own, where a browser
  // would not draw it without one.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${parts}</svg>`;
}
