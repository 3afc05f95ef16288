export const colours = {
  blue: '#0080FF',
  green: '#1DBF73',
  violet: '#7C6CF2',
  cyan: '#12B3D6',
  orange: '#FF8A1F',
  navy: '#4068E0',
  red: '#F5555D',
  teal: '#10B3A0',
  yellow: '#F8AE0A',
  pink: '#F472A6',
  gray: '#8A94A3',
  /** Reads on white and on the near-black of the night colours. */
  middle: '#73808E',
  light: '#B7C0CB',
  dark: '#333B45',
  white: '#FFFFFF',
};

/** A colour mixed with white (part above 0) or with black (below 0). */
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

/** A picture of the given size in points, written at two or three pixels for each. */
export const svg = (width, height, body, density = 3) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width * density}" height="${height * density}" viewBox="0 0 ${width} ${height}">${body}</svg>`;

export const circle = (x, y, r, fill, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;

export const box = (x, y, width, height, radius, fill, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;

export const path = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;

export const line = (d, stroke, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

const directions = { down: 'x2="0" y2="1"', right: 'x2="1" y2="0"', slant: 'x2="1" y2="1"' };

/** A gradient to be used as `url(#id)`. */
export const gradient = (id, from, to, direction = 'down') =>
  `<defs><linearGradient id="${id}" x1="0" y1="0" ${directions[direction]}><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`;

export const shadow = (id, blur, down, colour, opacity) =>
  `<defs><filter id="${id}" x="-30%" y="-30%" width="160%" height="170%"><feDropShadow dx="0" dy="${down}" stdDeviation="${blur}" flood-color="${colour}" flood-opacity="${opacity}"/></filter></defs>`;

/** Numbers that look thrown and are the same on every run. */
export function dice(seed) {
  let state = seed;
  return (from, to) => {
    state = (state * 16807) % 2147483647;
    return from + ((state % 10000) / 10000) * (to - from);
  };
}
