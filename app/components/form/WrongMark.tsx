import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** Lies over what keeps a form from being sent. */
export const WrongMark = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.mark, style]} />
);

const styles = StyleSheet.create({
  mark: {
    ...StyleSheet.absoluteFillObject,
    pointerEvents: 'none',
    borderLeftWidth: 3,
    borderColor: color.colorAlertButton,
    backgroundColor: 'rgba(255, 102, 102, 0.1)',
  },
});
