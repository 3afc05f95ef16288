import type { CSSProperties } from 'react';
import type { ViewStyle } from 'react-native';

/** Style that only the page knows, such as a transition. */
export const web = (style: CSSProperties) => style as ViewStyle;

/** A length that grows with the text size of the phone, as the texts themselves do. */
export const points = (size: number) => `calc(${size}px * var(--textScale, 1))`;

/**
 * For a button beside a field: a press leaves the focus and the keyboard where they are. Without it the field loses the
 * focus first, and a button that goes or moves with that is gone before the press arrives.
 */
export const keepsFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() };

/** The element behind a view's reference. */
export const elementOf = (view: unknown) => view as HTMLElement | null;

/**
 * For what a finger draws on. A quick stroke is a throw to the browser, which then takes the next taps for the hand that
 * stops it.
 */
export const keepFromThrowing = (pad: Element | null) =>
  pad?.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
