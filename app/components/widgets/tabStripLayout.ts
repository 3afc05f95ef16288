/** Room around the name of a tab. */
const PADDING = 24;
/** Width of a sign before the name has been measured. */
const SIGN = 16;

export interface StripTab {
  name: string;
  /** What it is known by. */
  keys: string;
  /** Measured width of the name. */
  width?: number;
}

interface StripLayout {
  /** Room that each tab gets beside its own width. */
  share: number;
  widths: number[];
}

export function layoutStrip(tabs: readonly StripTab[], available: number): StripLayout {
  const widths = tabs.map(({ name, width }) => (width ?? name.length * SIGN) + PADDING);
  const spare = available - widths.reduce((sum, width) => sum + width, 0);
  return { widths, share: spare > 0 && tabs.length > 0 ? spare / tabs.length : 0 };
}

const before = (widths: number[], index: number) =>
  widths.slice(0, index).reduce((sum, width) => sum + width, 0);

/** Left edge of the line under a tab. */
export const underlineAt = ({ widths, share }: StripLayout, index: number) =>
  before(widths, index) + (share && share * (index + 0.5));

/** Where the strip scrolls to, so that the tab and a part of the one before it are seen. */
export function scrollFor({ widths }: StripLayout, index: number, available: number): number | 'end' {
  const left = index < 2 ? 0 : before(widths, index) - Math.min(0.8 * widths[index - 1], 73.6);
  return available < before(widths, widths.length) - left ? left : 'end';
}
