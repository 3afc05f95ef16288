import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface FilterButtonsProps {
  /** Of 重置; absent: half of the bar. */
  width?: number;
  onReset: () => void;
  onConfirm: () => void;
}

export const FilterButtons = ({ width, onReset, onConfirm }: FilterButtonsProps) => (
  <View style={styles.bar}>
    <TouchableOpacity
      role="button"
      style={[styles.button, width ? { width } : styles.share]}
      onPress={onReset}
    >
      <Text style={styles.reset}>重置</Text>
    </TouchableOpacity>
    <TouchableOpacity role="button" style={[styles.button, styles.share, styles.main]} onPress={onConfirm}>
      <Text style={styles.confirm}>确认</Text>
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 45,
    flexDirection: 'row',
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  button: { alignItems: 'center', justifyContent: 'center' },
  share: { flex: 1 },
  main: { backgroundColor: color.primary },
  reset: { fontSize: 15, color: color.primary },
  confirm: { fontSize: 15, color: color.textPureWhite },
});
