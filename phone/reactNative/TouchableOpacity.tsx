import './press.css';
import { memo, type Ref } from 'react';
import type { TouchableOpacityProps } from 'react-native';
import { StyleSheet, View } from 'react-native/dist/index.js';
import { HitArea } from './HitArea';
import { type PressProps, usePress } from './usePress';

interface Props extends PressProps, Pick<TouchableOpacityProps, 'style'> {
  ref?: Ref<View>;
}

/** As the package's own, but for `hitSlop`, and for what a press looks like, which takes no drawing anew here. */
export const TouchableOpacity = memo(function TouchableOpacity(props: Props) {
  const { hitSlop, style, children, ...rest } = usePress(props, true);
  const { disabled } = props;
  return (
    <View
      {...rest}
      pointerEvents={disabled ? 'box-none' : undefined}
      style={[styles.still, !disabled && styles.active, style]}
    >
      {hitSlop ? <HitArea slop={hitSlop} /> : null}
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  still: { userSelect: 'none' },
  active: { cursor: 'pointer', touchAction: 'manipulation' },
});
