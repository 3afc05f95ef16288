import { appStyles, color } from '@app/services/theme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** A line one pixel of the screen high. */
export function DividerLine({ style }: { style?: StyleProp<ViewStyle> }) {
  // The border is what is seen of it: a browser makes that a whole pixel, where a low block can fall between two.
  const line = { borderTopWidth: appStyles.cssSize.minSize, borderColor: 'transparent' };
  return <View style={[line, styles.ground, style]} />;
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.divider },
});
