export type Point = readonly [x: number, y: number];

const steps = [1, 2, 2.5, 3, 4, 5, 10];

/** Half of the value axis: the smallest plain number that leaves room for the largest value in two steps. */
export function halfAxis(largest: number) {
  if (!(largest > 0)) return 1;
  const unit = 10 ** Math.floor(Math.log10(largest / 2));
  const step = steps.find((each) => each * unit * 2 >= largest * (1 - 1e-9)) ?? 10;
  return step * unit;
}

/** Slopes that let the curve neither rise above its points nor fall below them. */
function slopes(points: readonly Point[]) {
  const rise = points.slice(1).map(([x, y], at) => (y - points[at][1]) / (x - points[at][0] || 1));
  return points.map((_, at) => {
    const [before, after] = [rise[at - 1], rise[at]];
    if (before === undefined || after === undefined) return before ?? after ?? 0;
    return before * after <= 0 ? 0 : (2 * before * after) / (before + after);
  });
}

/** SVG path of a smooth line through the points, which lie from left to right. */
export function smoothPath(points: readonly Point[]) {
  const at = slopes(points);
  const text = (...numbers: number[]) => numbers.map((n) => n.toFixed(1)).join(' ');
  return points
    .map(([x, y], n) => {
      if (!n) return `M${text(x, y)}`;
      const [fromX, fromY] = points[n - 1];
      const third = (x - fromX) / 3;
      return `C${text(fromX + third, fromY + at[n - 1] * third, x - third, y - at[n] * third, x, y)}`;
    })
    .join('');
}
