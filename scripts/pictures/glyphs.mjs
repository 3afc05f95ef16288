import { readFileSync } from 'node:fs';
import { circle, colours, gradient, line, path, shadow, svg, tint } from './paint.mjs';

const icons = new URL('../../node_modules/@tabler/icons/icons/', import.meta.url);

const disc = (ink, sign) => circle(12, 12, 10, ink) + line(sign, '#fff', 2.2);
const badge = (ink, sign) => circle(12, 12, 11, '#fff') + circle(12, 12, 9.5, ink) + line(sign, '#fff', 2.4);
const signs = {
  tick: 'M7.4 12.4l3.2 3.2 6-6.4',
  x: 'M9 9l6 6M15 9l-6 6',
  minus: 'M7.5 12h9',
  plus: 'M7.5 12h9M12 7.5v9',
};
const triangle = (d) => (ink) => path(d, ink, `stroke="${ink}" stroke-width="2.4" stroke-linejoin="round"`);
const chevron = (d) => (ink) => line(d, ink, 2.2);

/**
 * Marks of our own, in the icons' 24 units. Arrows and triangles stand in the middle and leave room on all sides: rows
 * draw them in boxes that are flat or narrow.
 */
const own = {
  tick: (ink) => line('M4 12.6l5.4 5.4L20.4 7', ink, 2.6),
  ring: (ink) => circle(12, 12, 9.2, 'none', `stroke="${ink}" stroke-width="1.6"`),
  radio: (ink) => circle(12, 12, 9, 'none', `stroke="${ink}" stroke-width="2"`) + circle(12, 12, 5, ink),
  dot: (ink) => circle(12, 12, 5, ink) + circle(12, 12, 9, ink, 'opacity=".2"'),
  square: (ink) =>
    `<rect x="3.2" y="3.2" width="17.6" height="17.6" rx="4" fill="none" stroke="${ink}" stroke-width="1.6"/>`,
  'square-tick': (ink) =>
    `<rect x="2.4" y="2.4" width="19.2" height="19.2" rx="4.6" fill="${ink}"/>${line(signs.tick, '#fff', 2.3)}`,
  'disc-tick': (ink) => disc(ink, signs.tick),
  'disc-x': (ink) => disc(ink, signs.x),
  'disc-minus': (ink) => disc(ink, signs.minus),
  'disc-plus': (ink) => disc(ink, signs.plus),
  'disc-alert': (ink) => disc(ink, 'M12 6.8v6M12 16.6v.1'),
  'disc-slash': (ink) =>
    circle(12, 12, 9.2, tint(ink, 0.75), `stroke="${ink}" stroke-width="1.6"`) +
    line('M8.5 15.5l7-7', ink, 2),
  'badge-x': (ink) => badge(ink, signs.x),
  'badge-minus': (ink) => badge(ink, signs.minus),
  right: chevron('M8.3 4l7.6 8-7.6 8'),
  left: chevron('M15.7 4l-7.6 8 7.6 8'),
  up: chevron('M4 15.7l8-7.6 8 7.6'),
  down: chevron('M4 8.3l8 7.6 8-7.6'),
  'triangle-up': triangle('M12 8.4l6.6 7.2H5.4z'),
  'triangle-down': triangle('M12 15.6l6.6-7.2H5.4z'),
  'triangle-right': triangle('M15.6 12l-7.2 6.6V5.4z'),
  'triangle-left': triangle('M8.4 12l7.2 6.6V5.4z'),
  grip: (ink) => line('M4 8h16M4 12h16M4 16h16', ink, 1.8),
  /** The group's circle: its peaks in a ring. */
  peaks: (ink) => line('M4.4 16.4L9.7 8.6l3.3 4.8 2-2.8 4.6 6M12 3a9 9 0 1 1 0 18 9 9 0 0 1 0-18z', ink, 1.8),
};

const steps = { m: 2, l: 2, h: 1, v: 1, c: 6, s: 4, q: 4, t: 2, a: 7 };

/** Whether a line comes back to where it began; most icons say so with no closing "z". */
function isClosed(shape) {
  if (!shape.startsWith('<path')) return true;
  let [x, y, from] = [0, 0];
  for (const [, command, rest] of shape.match(/ d="([^"]*)"/)[1].matchAll(/([a-z])([^a-z]*)/gi)) {
    const kind = command.toLowerCase();
    if (kind === 'z') return true;
    const values = rest.match(/-?\d*\.?\d+/g).map(Number);
    for (let n = steps[kind]; n <= values.length; n += steps[kind]) {
      const [left, top] = command === kind ? [x, y] : [0, 0];
      const [a, b] = values.slice(n - 2, n);
      if (kind === 'h') x = left + values[n - 1];
      else if (kind === 'v') y = top + values[n - 1];
      else [x, y] = [left + a, top + b];
      from ??= [x, y];
    }
  }
  return Math.hypot(x - from[0], y - from[1]) < 0.6;
}

/** The line of an icon, and how its closed shapes are filled. */
function iconOf(name, filled, ink, width, filling) {
  const text = readFileSync(new URL(`${filled ? 'filled' : 'outline'}/${name}.svg`, icons), 'utf8');
  const shapes = text
    .replace(/<!--[\s\S]*?-->/g, '')
    .replace(/^[\s\S]*?<svg[\s\S]*?>|<\/svg>\s*$|<path stroke="none"[^>]*\/>/g, '')
    .replace(/\s+/g, ' ');
  if (filled) return `<g fill="${ink}">${shapes}</g>`;
  const closed = filling ? shapes.match(/<[^>]+>/g).filter(isClosed) : [];
  return `<g fill="none" stroke="${ink}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round">${
    closed.length ? `<g stroke="none" fill="${ink}" fill-opacity="${filling}">${closed.join('')}</g>` : ''
  }${shapes}</g>`;
}

/** An icon at a place and in a size. `filling` is how strongly its closed shapes show the colour, too. */
export function glyph(name, { x = 0, y = 0, size = 24, colour = 'dark', width = 1.75, filling = 0 } = {}) {
  const ink = colours[colour] ?? colour;
  const [, icon, filled] = name.match(/^(.*?)(!?)$/);
  const shape = own[icon]?.(ink) ?? iconOf(icon, filled, ink, width, filling);
  return x || y || size !== 24
    ? `<g transform="translate(${x} ${y}) scale(${size / 24})">${shape}</g>`
    : shape;
}

const lit = (colour) => gradient('lit', tint(colour, 0.24), colours[colour], 'slant');

/** The ways in which an icon becomes a picture. */
export const forms = {
  /** Line, or filled when the icon's name ends in "!". */
  line: (name, colour) => svg(24, 24, glyph(name, { colour })),
  /** Line with a pale filling. */
  soft: (name, colour) => svg(24, 24, glyph(name, { colour, filling: 0.2 })),
  /** White on a disc. */
  disc: (name, colour) =>
    svg(
      40,
      40,
      lit(colour) +
        circle(20, 20, 20, 'url(#lit)') +
        glyph(name, { x: 9, y: 9, size: 22, colour: 'white', filling: 0.22 }),
    ),
  /** White on a tile. */
  tile: (name, colour) =>
    svg(
      48,
      48,
      `${lit(colour)}<rect width="48" height="48" rx="13" fill="url(#lit)"/>${glyph(name, { x: 9.5, y: 9.5, size: 29, colour: 'white', filling: 0.24 })}`,
    ),
  /** Coloured on a pale tile. */
  pale: (name, colour) =>
    svg(
      48,
      48,
      `<rect width="48" height="48" rx="13" fill="${tint(colour, 0.87)}"/>${glyph(name, { x: 11, y: 11, size: 26, colour, filling: 0.2 })}`,
    ),
  /** A button that floats over a page. */
  float: (name, colour) =>
    svg(
      64,
      64,
      `${lit(colour)}${shadow('drop', 3, 3, colours[colour], 0.4)}${circle(32, 30, 26, 'url(#lit)', 'filter="url(#drop)"')}${glyph(name, { x: 18, y: 16, size: 28, colour: 'white', width: 2 })}`,
    ),
  /** The same in white, over a map. */
  over: (name, colour) =>
    svg(
      48,
      48,
      `${shadow('drop', 2, 1.5, '#1F3352', 0.28)}${circle(24, 23, 20, '#fff', 'filter="url(#drop)"')}${glyph(name, { x: 12, y: 11, size: 24, colour })}`,
    ),
  /** White in a dim disc, over a photo. */
  dim: (name) =>
    svg(
      40,
      40,
      circle(20, 20, 19, '#101820', 'opacity=".5"') + glyph(name, { x: 8, y: 8, size: 24, colour: 'white' }),
    ),
};
