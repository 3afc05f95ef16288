import { useMemo } from 'react';
import type { GestureResponderEvent, TouchableWithoutFeedbackProps } from 'react-native';
import usePressEvents from 'react-native/dist/modules/usePressEvents';
import { showPress, showRelease } from './pressSign';

export interface PressProps extends TouchableWithoutFeedbackProps {
  focusable?: boolean;
  rejectResponderTermination?: boolean;
  activeOpacity?: number;
}

/** Turns the properties of something that is pressed into those of its element. */
export function usePress<P extends PressProps>(props: P, hasSign: boolean) {
  const {
    activeOpacity,
    delayPressIn,
    delayPressOut,
    delayLongPress,
    disabled,
    focusable,
    onLongPress,
    onPress,
    onPressIn,
    onPressOut,
    rejectResponderTermination,
    ...rest
  } = props;
  const config = useMemo(
    () => ({
      cancelable: !rejectResponderTermination,
      disabled,
      delayLongPress,
      delayPressStart: delayPressIn,
      delayPressEnd: delayPressOut,
      onLongPress,
      onPress,
      onPressStart(event: GestureResponderEvent) {
        if (hasSign) showPress(event.currentTarget as unknown as HTMLElement, activeOpacity);
        onPressIn?.(event);
      },
      onPressEnd(event: GestureResponderEvent) {
        if (hasSign) showRelease();
        onPressOut?.(event);
      },
    }),
    [
      hasSign,
      activeOpacity,
      delayPressIn,
      delayPressOut,
      delayLongPress,
      disabled,
      onLongPress,
      onPress,
      onPressIn,
      onPressOut,
      rejectResponderTermination,
    ],
  );
  return {
    ...rest,
    ...usePressEvents(null, config),
    accessibilityDisabled: disabled,
    focusable: !disabled && focusable !== false,
  };
}
