import { appStyles } from '@app/services/theme';
import { type StyleProp, View, type ViewStyle } from 'react-native';

/** A line one pixel of the screen high. */
export function DividerLine({ style }: { style?: StyleProp<ViewStyle> }) {
  const { color, cssSize } = appStyles;
  return <View style={[{ height: cssSize.minSize, backgroundColor: color.divider }, style]} />;
}
