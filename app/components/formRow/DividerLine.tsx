import { appStyles } from '@app/services/theme';
import { type StyleProp, View, type ViewStyle } from 'react-native';

/** A line one pixel of the screen high. */
export function DividerLine({ style }: { style?: StyleProp<ViewStyle> }) {
  const { color, cssSize } = appStyles;
  // The border is what is seen of it: a browser makes that a whole pixel, where a low block can fall between two.
  const line = { borderTopWidth: cssSize.minSize, borderColor: 'transparent' };
  return <View style={[line, { backgroundColor: color.divider }, style]} />;
}
