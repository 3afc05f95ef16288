import { cloneElement, memo, type ReactElement } from 'react';
import { type PressProps, usePress } from './usePress';

/** As the package's own, which asks its child for the `ref` in a way that React no longer knows. */
export const TouchableWithoutFeedback = memo(function TouchableWithoutFeedback(props: PressProps) {
  const { children, ...press } = usePress(props, false);
  return cloneElement(children as ReactElement<object>, press);
});
