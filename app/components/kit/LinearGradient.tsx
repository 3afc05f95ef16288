import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { web } from './web';

interface LinearGradientProps {
  colors: readonly string[];
  /** Corners between which the colours run, as parts of width and height; absent: from top to bottom. */
  start?: { x: number; y: number };
  end?: { x: number; y: number };
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function LinearGradient(props: LinearGradientProps) {
  const { colors, start = { x: 0, y: 0 }, end = { x: 0, y: 1 }, style, children } = props;
  const angle = (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI + 90;
  return (
    <View style={[web({ backgroundImage: `linear-gradient(${angle}deg, ${colors.join(', ')})` }), style]}>
      {children}
    </View>
  );
}
