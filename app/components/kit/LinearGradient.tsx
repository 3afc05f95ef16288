import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { web } from './web';

interface LinearGradientProps {
  colors: readonly string[];
  /** Where each colour stands, from 0 to 1; absent: at equal distances. */
  locations?: readonly number[];
  /** Corners between which the colours run, as parts of width and height; absent: from top to bottom. */
  start?: { x: number; y: number };
  end?: { x: number; y: number };
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function LinearGradient(props: LinearGradientProps) {
  const { colors, locations, start = { x: 0, y: 0 }, end = { x: 0, y: 1 }, style, children } = props;
  const angle = (Math.atan2(end.y - start.y, end.x - start.x) * 180) / Math.PI + 90;
  const stops = colors.map((color, at) => (locations ? `${color} ${locations[at] * 100}%` : color));
  return (
    <View style={[web({ backgroundImage: `linear-gradient(${angle}deg, ${stops.join(', ')})` }), style]}>
      {children}
    </View>
  );
}
