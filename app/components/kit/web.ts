import type { CSSProperties } from 'react';
import type { ViewStyle } from 'react-native';

/** Style that only the page knows, such as a transition. */
export const web = (style: CSSProperties) => style as ViewStyle;

/** The element behind a view's reference. */
export const elementOf = (view: unknown) => view as HTMLElement | null;
