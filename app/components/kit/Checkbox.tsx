import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';

interface CheckboxProps {
  checked?: boolean;
  onChange?: (checked: boolean) => void;
  size?: number;
  /** Corners instead of a round mark. */
  square?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Label; a tap on it counts, too. */
  children?: ReactNode;
}

export function Checkbox(props: CheckboxProps) {
  const { checked = false, onChange, size = 20, square, style, children } = props;
  const mark = {
    width: size,
    height: size,
    borderRadius: square ? 4 : size / 2,
    borderColor: checked ? color.primary : color.textSecondary,
    backgroundColor: checked ? color.primary : 'transparent',
  };
  return (
    <TouchableOpacity
      role="checkbox"
      aria-checked={checked}
      hitSlop={8}
      onPress={() => onChange?.(!checked)}
      style={[styles.row, style]}
    >
      <View style={[styles.mark, mark]}>
        {checked ? (
          <svg width={size * 0.7} height={size * 0.7} viewBox="0 0 14 14" fill="none">
            <path
              d="M2 7.5 5.5 11 12 3.5"
              stroke="#ffffff"
              strokeWidth="2"
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          </svg>
        ) : null}
      </View>
      {typeof children === 'string' ? <Text style={styles.label}>{children}</Text> : children}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  mark: { borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  label: { marginLeft: 8, fontSize: 14, flexShrink: 1, color: color.textPrimary },
});
