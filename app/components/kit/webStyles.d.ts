import type { CSSProperties } from 'react';

/** Of a browser's styles, those that the package for browsers hands on. */
type WebStyle = Pick<
  CSSProperties,
  | 'animationDelay'
  | 'animationDuration'
  | 'animationFillMode'
  | 'animationTimingFunction'
  | 'animationIterationCount'
  | 'boxShadow'
  | 'cursor'
  | 'filter'
  | 'isolation'
  | 'overflowWrap'
  | 'textWrap'
  | 'touchAction'
  | 'transition'
  | 'transitionDuration'
  | 'transitionProperty'
  | 'userSelect'
  | 'visibility'
  | 'whiteSpace'
  | 'willChange'
  | 'wordBreak'
> & { animationKeyframes?: object | readonly object[] | string };

declare module 'react-native' {
  interface ViewStyle extends WebStyle {}
}
