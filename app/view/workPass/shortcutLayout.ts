export type Side = 'left' | 'right';

interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Half of the folded button lies off the screen. */
const PILL = { width: 100, height: 50 };
/** While it follows the finger it is a circle. */
export const CIRCLE = 50;
const PANEL = 215;
const ROW = 46;

export const clamp = (value: number, low: number, high: number) => Math.max(low, Math.min(value, high));

const dockedAt = (side: Side, screen: number) => (side === 'left' ? -50 : screen - 50);

/** The button's place at an edge. */
export const foldedBox = (side: Side, y: number, screen: number): Box => ({
  ...PILL,
  left: dockedAt(side, screen),
  top: y,
});

/** The panel that it unfolds to; that ends no lower than the button may lie. */
export function unfoldedBox(side: Side, y: number, screen: number, entries: number, lowest: number): Box {
  const height = Math.max(ROW * entries, PILL.height + 1);
  return {
    left: side === 'left' ? -50 : screen - 150,
    top: Math.min(y, lowest + PILL.height - height),
    width: PANEL,
    height,
  };
}

/** What of the button the finger holds. One far into it takes it by its edge. */
export function grabAt(finger: number, side: Side, screen: number) {
  const into = finger - dockedAt(side, screen);
  return into > CIRCLE ? finger : into;
}

/** The edge that the button goes to when it is let go. */
export const sideAt = (left: number, screen: number): Side =>
  left > screen / 2 - CIRCLE / 2 ? 'right' : 'left';
