/*
 * Draws schematic phone pages, 180 by 320 units, for a manual. `manual` looks up a page builder by
 * name and gets back the body, already joined as SVG text, and two named points; it then lays
 * background, title bar, body and finger over one another in that order. The helpers at the top
 * return strings too, so a page is just their sum, and a later piece covers an earlier one. The
 * points are written by hand to match the shapes, so moving a shape means moving its point.
 */
import { glyph } from '../glyphs.mjs';
import { box, circle, colours, dice, line, svg, tint } from '../paint.mjs';
import { person } from '../parts.mjs';
import { text } from '../text.mjs';

const WIDTH = 180;
const HEIGHT = 320;
const strong = (x, y, width) => box(x, y, width, 6, 3, '#C3CEDB');
const faint = (x, y, width) => box(x, y, width, 5, 2.5, '#E3E9F0');
const rule = (y) => box(12, y, WIDTH - 24, 0.7, 0, '#E6EBF1');
const times = (count, draw) => Array.from({ length: count }, (_, n) => draw(n)).join('');
/**
 * Its centre lies at x 90 and 13 below `y`, so the calls with 278 go with the point [90, 291].
 */
const button = (y, colour) =>
  box(14, y, WIDTH - 28, 26, 13, colours[colour]) + box(70, y + 10, 40, 6, 3, '#fff');
/**
 * Covers the whole picture, title bar included, because the body is drawn after the bar.
 */
const dimmed = box(0, 0, WIDTH, HEIGHT, 0, '#101820', 'opacity=".42"');

/**
 * A row takes `step` units and ends in a rule on the last of them. `before` draws what stands at
 * the left and gets the row's own top; the marks of `dots` have their centre 18 below it. Rows
 * from 42 have their third at 122 and its middle at 140, which is point b of `list`.
 */
const rows = (top, count, before, step = 40) =>
  times(count, (n) => {
    const y = top + n * step;
    return `${before(n, y)}${strong(50, y + 9, 74 - (n % 3) * 14)}${faint(50, y + 21, 98 - (n % 2) * 26)}${rule(y + step - 1)}`;
  });
const dots = (colour) => (n, y) => circle(29, y + 18, 12, tint(colour, 0.55 + (n % 3) * 0.14));
const faces = (n, y) =>
  person(16, y + 5, 26, { long: n % 2 === 1, shirt: ['#3B8BFF', '#1DBF73', '#FF8A1F'][n % 3], face: false });
const field = (y) =>
  box(12, y, WIDTH - 24, 24, 12, '#EAEFF5') + glyph('search', { x: 20, y: y + 5, size: 14, colour: 'gray' });

/** What stands below the title bar, and the places that a finger can point at. */
const pages = {
  list: (colour) => [rows(42, 6, dots(colour)), { a: [90, 60], b: [90, 140] }],
  people: () => [field(44) + rows(74, 5, faces), { a: [90, 56], b: [90, 132] }],
  tabs: (colour) => [
    times(4, (n) => box(14 + n * 40, 48, 28, 6, 3, n ? '#C3CEDB' : colours[colour])) +
      box(18, 60, 20, 2.4, 1.2, colours[colour]) +
      rows(68, 6, dots(colour)),
    { a: [68, 51], b: [90, 126] },
  ],
  search: (colour) => [
    field(44) +
      times(6, (n) =>
        box(14 + (n % 3) * 52, 80 + Math.floor(n / 3) * 28, 46, 20, 10, tint(colour, n === 1 ? 0.4 : 0.86)),
      ) +
      rows(142, 4, dots(colour)),
    { a: [70, 56], b: [89, 90] },
  ],
  grid: (colour) => [
    times(12, (n) => {
      const [x, y] = [20 + (n % 3) * 52, 50 + Math.floor(n / 3) * 62];
      return box(x, y, 36, 36, 10, tint(colour, 0.2 + (n % 4) * 0.18)) + faint(x + 3, y + 43, 30);
    }),
    { a: [38, 68], b: [142, 130] },
  ],
  form: (colour) => [
    times(6, (n) => {
      const y = 44 + n * 36;
      return strong(14, y + 14, 34) + faint(104 - (n % 3) * 12, y + 14, 54 + (n % 3) * 12) + rule(y + 35);
    }) + button(278, colour),
    { a: [90, 98], b: [90, 291] },
  ],
  detail: (colour) => [
    strong(14, 50, 120) +
      faint(14, 66, 70) +
      box(14, 84, WIDTH - 28, 84, 8, tint(colour, 0.72)) +
      times(6, (n) => faint(14, 184 + n * 13, 152 - (n % 3) * 22)) +
      button(278, colour),
    { a: [90, 126], b: [90, 291] },
  ],
  calendar: (colour) => [
    times(35, (n) => {
      const [x, y] = [24 + (n % 7) * 22, 62 + Math.floor(n / 7) * 26];
      // Number 16 falls in column 2 and row 2, so its centre is 24 + 44 = 68 and 62 + 52 = 114,
      // the same as point a.
      return circle(x, y, 8, n === 16 ? colours[colour] : n % 5 === 2 ? tint(colour, 0.7) : '#EEF2F7');
    }) + rows(196, 3, dots(colour)),
    { a: [68, 114], b: [90, 214] },
  ],
  // The `times` called inside is the helper above; a property name makes no variable, so this key
  // does not hide it.
  times: (colour) => [
    times(5, (n) => {
      const y = 50 + n * 44;
      // The offset stays below 60, so a block ends at 155 at the most, inside its track, which
      // ends at 168. The second block starts at 79 and has its centre at 102, as point a does.
      const from = 50 + ((n * 29) % 60);
      return (
        strong(14, y + 11, 26) +
        box(48, y, 120, 28, 5, '#EEF2F7') +
        box(from, y, 46, 28, 5, tint(colour, 0.45))
      );
    }) + button(278, colour),
    { a: [102, 108], b: [90, 291] },
  ],
  punch: (colour) => [
    rows(42, 2, dots(colour)) +
      circle(90, 196, 50, colours[colour], 'opacity=".14"') +
      circle(90, 196, 40, colours[colour]) +
      glyph('fingerprint', { x: 70, y: 176, size: 40, colour: 'white' }),
    { a: [90, 196], b: [90, 60] },
  ],
  switches: (colour) => [
    times(6, (n) => {
      const [y, isOn] = [44 + n * 38, n % 3 !== 1];
      return `${strong(14, y + 15, 64 - (n % 2) * 14)}${box(140, y + 10, 27, 16, 8, isOn ? colours[colour] : '#D5DCE4')}${circle(isOn ? 159 : 148, y + 18, 6.4, '#fff')}${rule(y + 37)}`;
    }),
    { a: [153, 62], b: [153, 138] },
  ],
  question: (colour) => [
    rows(42, 6, dots(colour)) +
      dimmed +
      box(22, 112, 136, 92, 10, '#fff') +
      strong(62, 130, 56) +
      faint(42, 148, 96) +
      box(22, 170, 136, 0.7, 0, '#DDE4EC') +
      box(90, 170, 0.7, 34, 0, '#DDE4EC') +
      faint(42, 184, 30) +
      box(108, 184, 32, 6, 3, colours[colour]),
    { a: [124, 187], b: [57, 187] },
  ],
  sheet: (colour) => [
    rows(42, 6, dots(colour)) +
      dimmed +
      box(0, 176, WIDTH, 160, 12, '#fff') +
      times(4, (n) => strong(58 + (n % 2) * 6, 194 + n * 32, 64 - (n % 2) * 12) + rule(212 + n * 32)),
    { a: [90, 197], b: [90, 261] },
  ],
  code: (colour) => {
    // Made anew on each call, so that rolls used up by an earlier drawing do not carry over into
    // this pattern.
    const roll = dice(11);
    return [
      box(22, 62, 136, 184, 12, '#fff') +
        person(34, 74, 30) +
        strong(72, 80, 60) +
        faint(72, 93, 44) +
        times(100, (n) =>
          roll(0, 1) < 0.5 ? box(45 + (n % 10) * 9, 122 + Math.floor(n / 10) * 9, 9, 9, 0, '#333B45') : '',
        ) +
        button(278, colour),
      { a: [90, 167], b: [90, 291] },
    ];
  },
  card: (colour) => [
    box(14, 54, WIDTH - 28, 96, 10, tint(colour, 0.12)) +
      person(26, 68, 34) +
      times(3, (n) => box(72, 72 + n * 18, 70 - n * 12, 6, 3, '#fff', 'opacity=".85"')) +
      rows(164, 3, dots(colour)),
    { a: [90, 102], b: [90, 222] },
  ],
  camera: (colour) => [
    box(0, 34, WIDTH, HEIGHT, 0, '#2A323D') +
      person(45, 86, 90) +
      line('M34 110V76h34M146 110V76h-34M34 156v34h34M146 156v34h-34', colours[colour], 3) +
      circle(90, 272, 20, '#fff'),
    { a: [90, 272], b: [90, 130] },
  ],
  figures: (colour) => [
    times(7, (n) => {
      // Heights run 34, 71, 38, 75 and so on and cannot pass 103, so a bar standing on 160 stays
      // below the title bar.
      const tall = 34 + ((n * 37) % 70);
      return box(18 + n * 21, 160 - tall, 12, tall, 3, tint(colour, n % 2 ? 0.5 : 0));
    }) +
      rule(162) +
      rows(172, 3, dots(colour)),
    { a: [66, 120], b: [90, 190] },
  ],
};

/** A page of the app in outlines, for the user manual. A finger points at `spot`: "a", "b", or the button in the bar. */
export default {
  manual: (_, [title, colour, page, spot]) => {
    // `page` must be a key of `pages`, and `colour` a key of `colours`, since several pages look
    // it up there directly.
    const [body, spots] = pages[page](colour);
    // An unknown or absent spot gives an empty list, so `x` is undefined and no finger is drawn.
    // The point for the bar is the middle of the dots glyph: 154 + 8 and 10 + 8.
    const [x, y] = spot === 'bar' ? [162, 18] : (spots[spot] ?? []);
    const finger = x
      ? circle(x, y, 15, colours.orange, 'opacity=".22"') +
        circle(x, y, 15, 'none', `stroke="${colours.orange}" stroke-width="2"`) +
        glyph('pointer!', { x: x - 4, y: y - 1, size: 26, colour: 'orange' })
      : '';
    return svg(
      WIDTH,
      HEIGHT,
      `${box(0, 0, WIDTH, HEIGHT, 0, '#F7F9FB')}${box(0, 0, WIDTH, 34, 0, '#fff')}${glyph('left', { x: 6, y: 9, size: 16, colour: 'dark' })}${text(90, 22.6, 12, 'dark', title)}${glyph('dots', { x: 154, y: 10, size: 16, colour: 'dark' })}${body}${finger}`,
      2,
    );
  },
};
