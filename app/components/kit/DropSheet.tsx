import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableWithoutFeedback, View, type ViewStyle } from 'react-native';
import { BackKey } from './backKey';
import { lessMotion } from './lessMotion';
import { web } from './web';

interface DropSheetProps {
  /** Of its way down or up, in milliseconds. */
  time: number;
  isLeaving: boolean;
  onClose: () => void;
  /** A tap beside the sheet does nothing. */
  hasDeafMask?: boolean;
  children: ReactNode;
}

/** Comes down from the bar above it, over what stands there. */
export function DropSheet({ time, isLeaving, onClose, hasDeafMask, children }: DropSheetProps) {
  const motion: ViewStyle | false = !lessMotion() && {
    animationKeyframes: isLeaving
      ? { to: { transform: 'translateY(-100%)' } }
      : { from: { transform: 'translateY(-100%)' } },
    animationDuration: `${time}ms`,
    animationTimingFunction: 'linear',
    animationFillMode: 'both',
  };
  return (
    <View style={styles.place}>
      <TouchableWithoutFeedback onPress={hasDeafMask ? undefined : onClose}>
        <View testID="sheet-mask" style={styles.mask} />
      </TouchableWithoutFeedback>
      <View style={[styles.sheet, motion]}>{children}</View>
      <BackKey onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFillObject, zIndex: 1, ...web({ overflow: 'clip' }) },
  mask: { ...StyleSheet.absoluteFillObject, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  sheet: { maxHeight: '100%', backgroundColor: color.container },
});
