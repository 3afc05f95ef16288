import { randomUUID } from 'node:crypto';
import type { World } from '../types';

interface Puzzle {
  width: number;
  /** Left edge of the gap. */
  gap: number;
  top: number;
  hue: number;
}

const height = 170;
const pieceSize = 50;
/** The finger may hold the 36 points wide handle anywhere. */
const handle = 36;
const tolerance = 5;

const puzzlesOf = (world: World) => world.slice('puzzles', () => new Map<string, Puzzle>());
const between = (low: number, high: number) => Math.round(low + Math.random() * (high - low));

export function newPuzzle(world: World, width: number) {
  const key = randomUUID();
  const puzzle = {
    width,
    gap: between(90, width - pieceSize - 20),
    top: between(20, 90),
    hue: between(0, 360),
  };
  puzzlesOf(world).set(key, puzzle);
  return key;
}

/** Takes the puzzle away: each is judged once. `position` is where the finger was, less half a piece. */
export function isPuzzleSolved(world: World, key: string, position: string): boolean {
  const puzzle = puzzlesOf(world).get(key);
  puzzlesOf(world).delete(key);
  if (!puzzle) return false;
  const heldAt = Number(position) + pieceSize / 2 - puzzle.gap;
  return heldAt >= -tolerance && heldAt <= handle + tolerance;
}

const outline = 'M0 10h16a8 8 0 1 1 16 0h18v40H0z';

/** A landscape with a gap, or the piece cut out of it; both as tall as the picture. */
export function puzzlePicture(world: World, key: string, part: string): string | undefined {
  const puzzle = puzzlesOf(world).get(key);
  if (!puzzle) return undefined;
  const { width, gap, top, hue } = puzzle;
  const shade = (turn: number, light: number) => `hsl(${(hue + turn) % 360} 55% ${light}%)`;
  const towers = [0.08, 0.2, 0.33, 0.47, 0.6, 0.74, 0.87]
    .map((at, n) => {
      const tall = 45 + ((n * 37 + hue) % 60);
      const x = at * width;
      const windows = `<path d="M${x + 7} ${height - tall + 8}v${tall}M${x + 15} ${height - tall + 8}v${tall}" stroke="${shade(40, 88)}" stroke-width="3" stroke-dasharray="5 6"/>`;
      return `<rect x="${x}" y="${height - tall}" width="22" height="${tall}" rx="2" fill="${shade(n * 9, 48)}"/>${windows}`;
    })
    .join('');
  const scene = `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${shade(0, 72)}"/><stop offset="1" stop-color="${shade(50, 92)}"/></linearGradient><clipPath id="piece"><path d="${outline}" transform="translate(${gap} ${top})"/></clipPath></defs>
<g id="scene"><rect width="${width}" height="${height}" fill="url(#sky)"/><circle cx="${width * 0.78}" cy="42" r="20" fill="#fff" opacity=".8"/><path d="M0 110q${width / 4}-60 ${width / 2}-8t${width / 2}-14v90H0z" fill="${shade(20, 62)}"/>${towers}</g>`;
  const open = (x: number, wide: number) =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="${wide}" height="${height}" viewBox="${x} 0 ${wide} ${height}">`;
  const edge = `<path d="${outline}" transform="translate(${gap} ${top})"`;
  return part === 'piece'
    ? `${open(gap, pieceSize)}${scene.replace('<g id="scene">', '<g clip-path="url(#piece)">')}${edge} fill="none" stroke="#fff" stroke-width="2"/></svg>`
    : `${open(0, width)}${scene}${edge} fill="#000" fill-opacity=".45" stroke="#fff" stroke-opacity=".8"/></svg>`;
}
