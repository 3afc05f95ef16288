/*
 * Draws a ring as two SVG circles of the same shape, a full track below and an arc above it whose
 * length follows `progress`, with optional children centred on top.
 */
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface ProgressCircleProps {
  /** From 0 to 1. */
  progress: number;
  size?: number;
  thickness?: number;
  color?: string;
  unfilledColor?: string;
  /** Shown in the middle. */
  children?: ReactNode;
}

export function ProgressCircle(props: ProgressCircleProps) {
  const { progress, size = 40, thickness = 3, children } = props;
  // `|| 0` turns NaN into 0 first, since `Math.min` and `Math.max` would pass it on to the arc. A
  // progress of 1.4 counts as 1.
  const done = Math.max(0, Math.min(1, progress || 0));
  // A stroke lies half on each side of its radius: size 40 and thickness 3 give 18.5, so the outer
  // edge ends exactly at 20.
  const circle = {
    cx: size / 2,
    cy: size / 2,
    r: (size - thickness) / 2,
    fill: 'none',
    strokeWidth: thickness,
  };
  // With `pathLength` 1 the offset is the part not yet done: 0.25 gives 0.75 and leaves a quarter
  // drawn, from the top because of the rotation. At 0 the butt end avoids the dot that a round cap
  // would leave.
  return (
    <View role="progressbar" aria-valuenow={Math.round(done * 100)} style={{ width: size, height: size }}>
      <svg width={size} height={size} style={{ transform: 'rotate(-90deg)' }}>
        <circle {...circle} stroke={props.unfilledColor ?? color.textTertiary} />
        <circle
          {...circle}
          stroke={props.color ?? color.primary}
          strokeLinecap={done ? 'round' : 'butt'}
          pathLength={1}
          strokeDasharray="1 1"
          strokeDashoffset={1 - done}
          style={{ transition: 'stroke-dashoffset 200ms' }}
        />
      </svg>
      {children ? <View style={styles.middle}>{children}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFillObject, alignItems: 'center', justifyContent: 'center' },
});
