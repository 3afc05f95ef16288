import { readFileSync } from 'node:fs';

const icons = new URL('../../node_modules/@tabler/icons/icons/', import.meta.url);

export const colours = {
  blue: '#1783FF',
  navy: '#3E5BD9',
  cyan: '#12B2D3',
  teal: '#17B39A',
  green: '#2DBE6C',
  yellow: '#F7B500',
  orange: '#FF8F1F',
  red: '#F5545C',
  pink: '#F871A8',
  purple: '#8A6DF1',
  brown: '#9C6B4A',
  gray: '#8A94A0',
  light: '#C3CAD3',
  dark: '#333B45',
  white: '#FFFFFF',
};

/** A colour mixed with white (part above 0) or black (below 0). */
export function tint(colour, part) {
  const hex = colours[colour] ?? colour;
  const to = part > 0 ? 255 : 0;
  const mixed = [1, 3, 5].map((at) => {
    const value = Number.parseInt(hex.slice(at, at + 2), 16);
    return Math.round(value + (to - value) * Math.abs(part))
      .toString(16)
      .padStart(2, '0');
  });
  return `#${mixed.join('')}`;
}

/** The icon as a group of the given size at a place; its strokes keep their width in the icon's own 24 units. */
export function glyph(name, { x = 0, y = 0, size = 24, colour = 'dark', filled = false, width = 1.75 } = {}) {
  const text = readFileSync(new URL(`${filled ? 'filled' : 'outline'}/${name}.svg`, icons), 'utf8');
  const inner = text
    .replace(/<!--[\s\S]*?-->/g, '')
    .replace(/^[\s\S]*?<svg[\s\S]*?>/, '')
    .replace('</svg>', '')
    .replace(/<path stroke="none" d="M0 0h24v24H0z" fill="none"\s*\/>/, '');
  const paint = colours[colour] ?? colour;
  const look = filled
    ? `fill="${paint}"`
    : `fill="none" stroke="${paint}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
  return `<g transform="translate(${x} ${y}) scale(${size / 24})" ${look}>${inner.replace(/\s+/g, ' ')}</g>`;
}

export const svg = (width, height, body, scale = 1) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}">${body}</svg>`;

/** A gradient from top left to bottom right, as definition and reference. */
export const gradient = (id, from, to, way = 'x2="1" y2="1"') =>
  `<defs><linearGradient id="${id}" x1="0" y1="0" ${way}><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`;

export const forms = {
  /** Line. */
  l: (name, colour) => svg(24, 24, glyph(name, { colour }), 3),
  /** Filled. */
  f: (name, colour) => svg(24, 24, glyph(name, { colour, filled: true }), 3),
  /** White on a disc. */
  c: (name, colour) =>
    svg(
      40,
      40,
      `${gradient('g', tint(colour, 0.18), colours[colour])}<circle cx="20" cy="20" r="20" fill="url(#g)"/>${glyph(name, { x: 9, y: 9, size: 22, colour: 'white' })}`,
      3,
    ),
  /** White on a tile. */
  t: (name, colour) =>
    svg(
      48,
      48,
      `${gradient('g', tint(colour, 0.25), colours[colour])}<rect width="48" height="48" rx="13" fill="url(#g)"/>${glyph(name, { x: 10, y: 10, size: 28, colour: 'white' })}`,
      3,
    ),
  /** Coloured on a pale tile. */
  s: (name, colour) =>
    svg(
      48,
      48,
      `<rect width="48" height="48" rx="13" fill="${tint(colour, 0.86)}"/>${glyph(name, { x: 11, y: 11, size: 26, colour })}`,
      3,
    ),
};
