import './press.css';
import { memo, type Ref, useMemo } from 'react';
import type { GestureResponderEvent, TouchableOpacityProps } from 'react-native';
import { StyleSheet, View } from 'react-native/dist/index.js';
import usePressEvents from 'react-native/dist/modules/usePressEvents';
import { HitArea } from './HitArea';
import { showPress, showRelease } from './pressSign';

interface Props extends TouchableOpacityProps {
  ref?: Ref<View>;
  focusable?: boolean;
  rejectResponderTermination?: boolean;
}

/** As the package's own, but for `hitSlop`, and for what a press looks like, which takes no drawing anew here. */
export const TouchableOpacity = memo(function TouchableOpacity(props: Props) {
  const {
    activeOpacity,
    delayPressIn,
    delayPressOut,
    delayLongPress,
    disabled,
    focusable,
    hitSlop,
    onLongPress,
    onPress,
    onPressIn,
    onPressOut,
    rejectResponderTermination,
    style,
    children,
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
        showPress(event.currentTarget as unknown as HTMLElement, activeOpacity);
        onPressIn?.(event);
      },
      onPressEnd(event: GestureResponderEvent) {
        showRelease();
        onPressOut?.(event);
      },
    }),
    [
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
  const handlers = usePressEvents(null, config);
  return (
    <View
      {...rest}
      {...handlers}
      {...{ accessibilityDisabled: disabled }}
      focusable={!disabled && focusable !== false}
      pointerEvents={disabled ? 'box-none' : undefined}
      style={[styles.still, !disabled && styles.active, style]}
    >
      {hitSlop ? <HitArea slop={hitSlop} /> : null}
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  still: { userSelect: 'none' } as object,
  active: { cursor: 'pointer', touchAction: 'manipulation' } as object,
});
