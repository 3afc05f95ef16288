/*
 * Lays a frame over the camera picture at the area given by the caller. For codes it gets coloured
 * corners and a moving line, for anything else a hint below it. The overlay holds no state and
 * lets touches through to what lies beneath.
 */
import { lessMotion } from '@app/components/kit/lessMotion';
import type { PictureArea } from '@app/services/native/types';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';

/**
 * Each entry pins a 20 by 20 box to one corner and draws just its two outer edges.
 */
const corners = [
  { top: 0, left: 0, borderTopWidth: 4, borderLeftWidth: 4 },
  { top: 0, right: 0, borderTopWidth: 4, borderRightWidth: 4 },
  { bottom: 0, left: 0, borderBottomWidth: 4, borderLeftWidth: 4 },
  { bottom: 0, right: 0, borderBottomWidth: 4, borderRightWidth: 4 },
];

interface FrameProps {
  area: PictureArea;
  color: string;
  /** Marks at the corners, and a line that runs down. */
  isForCodes: boolean;
}

/** Leaves what the camera looks at clear, and darkens the rest. */
export function QRScannerRectView({ area: { x, y, width, height }, color, isForCodes }: FrameProps) {
  // The hint sits 12 below the frame: with y 100 and height 300 its top is 412. Where less motion
  // is wanted the line is left out, not shown at rest.
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <View style={[styles.frame, { left: x, top: y, width, height }]}>
        {isForCodes &&
          corners.map((corner, index) => (
            <View key={index} style={[styles.corner, corner, { borderColor: color }]} />
          ))}
        {isForCodes && !lessMotion() && <View style={[styles.line, line, { backgroundColor: color }]} />}
      </View>
      {!isForCodes && <Text style={[styles.hint, { top: y + height + 12 }]}>请保持信息清晰</Text>}
    </View>
  );
}

/**
 * The way is fixed and does not follow the area: the line, 2 high, ends with its lower edge at 218
 * from the top of the frame.
 */
const line: ViewStyle = {
  animationKeyframes: [{ '0%': { transform: 'translateY(0)' }, '100%': { transform: 'translateY(216px)' } }],
  animationDuration: '2.4s',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'linear',
};

/**
 * The darkness is the frame's own shadow, spread 2000 pixels outwards, which is why the frame
 * itself must have no background.
 */
const styles = StyleSheet.create({
  frame: { position: 'absolute', boxShadow: '0 0 0 2000px rgba(0, 0, 0, 0.5)' },
  corner: { position: 'absolute', width: 20, height: 20 },
  line: { height: 2, marginHorizontal: 6 },
  hint: { position: 'absolute', left: 0, right: 0, fontSize: 14, textAlign: 'center', color: '#fff' },
});
