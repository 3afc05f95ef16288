export interface Size {
  width: number;
  height: number;
}

export interface Place {
  x: number;
  y: number;
}

/** Where each position's top left corner lies when the sizes follow one another in this order. */
export function placesOf(sizes: readonly Size[], columns: number): Place[] {
  if (columns > 1) {
    const { width, height } = sizes[0] ?? { width: 0, height: 0 };
    return sizes.map((_, at) => ({ x: (at % columns) * width, y: Math.floor(at / columns) * height }));
  }
  let y = 0;
  return sizes.map((size) => {
    const place = { x: 0, y };
    y += size.height;
    return place;
  });
}

export const moved = <T>(list: readonly T[], from: number, to: number): T[] => {
  const rest = list.filter((_, at) => at !== from);
  return [...rest.slice(0, to), list[from], ...rest.slice(to)];
};

/** The position in which a dragged piece would lie nearest to where it is held. */
export function targetOf(sizes: readonly Size[], from: number, held: Place, columns: number): number {
  let best = from;
  let nearest = Number.POSITIVE_INFINITY;
  for (let to = 0; to < sizes.length; to += 1) {
    const place = placesOf(moved(sizes, from, to), columns)[to];
    const far = Math.hypot(place.x - held.x, place.y - held.y);
    if (far < nearest) [best, nearest] = [to, far];
  }
  return best;
}
