/** Size of the folded button; half of it lies off the screen. */
export const PILL = { width: 100, height: 50 };
const ROW = 46;
export const PANEL_WIDTH = 215;

export type Side = 'left' | 'right';

export const dockedAt = (side: Side, screen: number) => (side === 'left' ? -50 : screen - 50);

/** The side whose half the button was let go in. */
export const sideAt = (left: number, screen: number): Side => (left > screen / 2 - 25 ? 'right' : 'left');

export const clamp = (value: number, low: number, high: number) => Math.max(low, Math.min(value, high));

export const panelHeight = (entries: number) => Math.max(ROW * entries, 51);

/** Upper edge of the open panel: it ends no lower than the folded button may lie. */
export const panelTop = (y: number, height: number, lowest: number) =>
  Math.min(y, lowest + PILL.height - height);
