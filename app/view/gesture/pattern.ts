/** The pad measures 300 by 300 units: nine points, numbered by row from 0. */
export const PAD_SIDE = 300;
const CELL = PAD_SIDE / 3;
/** How near the finger must pass. Small enough that a way between two points misses their neighbours. */
const REACH = 32;

export interface Spot {
  x: number;
  y: number;
}

export const spotOf = (point: number): Spot => ({
  x: ((point % 3) + 0.5) * CELL,
  y: (Math.floor(point / 3) + 0.5) * CELL,
});

/** The point that lies exactly between two others. */
function between(a: number, b: number): number | undefined {
  const isMiddle = (a + b) % 2 === 0 && ((a % 3) + (b % 3)) % 2 === 0;
  return isMiddle ? (a + b) / 2 : undefined;
}

/** Adds the points that the finger passed on its way, however far apart the browser reported its places. */
export function extend(points: number[], from: Spot, to: Spot): number[] {
  const way = { x: to.x - from.x, y: to.y - from.y };
  const length = way.x ** 2 + way.y ** 2;
  const passed = Array.from({ length: 9 }, (_, point) => {
    const spot = spotOf(point);
    const along = length ? ((spot.x - from.x) * way.x + (spot.y - from.y) * way.y) / length : 0;
    const part = Math.max(0, Math.min(1, along));
    const distance = Math.hypot(from.x + part * way.x - spot.x, from.y + part * way.y - spot.y);
    return { point, part, distance };
  })
    .filter(({ distance }) => distance <= REACH)
    .sort((a, b) => a.part - b.part);

  const extended = [...points];
  const add = (point: number | undefined) => {
    if (point !== undefined && !extended.includes(point)) extended.push(point);
  };
  for (const { point } of passed) {
    if (extended.includes(point)) continue;
    if (extended.length) add(between(extended[extended.length - 1], point));
    add(point);
  }
  return extended;
}
