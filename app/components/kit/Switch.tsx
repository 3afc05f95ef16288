import { appStyles } from '@app/services/theme';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { web } from './web';

interface SwitchProps {
  /** What it turns on, for those who cannot see the text beside it. */
  label: string | undefined;
  /** What it shows; only the owner changes it. */
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  disabled?: boolean;
  /** Ground while on. */
  color?: string;
  thumbColor?: string;
}

const [WIDTH, HEIGHT, GAP] = [46, 28, 2];
const KNOB = HEIGHT - 2 * GAP;
const smooth = web({ transitionProperty: 'transform, background-color', transitionDuration: '180ms' });

export function Switch({
  label,
  value = false,
  onValueChange,
  disabled,
  color,
  thumbColor = '#ffffff',
}: SwitchProps) {
  const ground = value ? (color ?? appStyles.color.primary) : appStyles.color.textTertiary;
  return (
    <TouchableOpacity
      role="switch"
      aria-label={label}
      aria-checked={value}
      disabled={disabled}
      activeOpacity={0.8}
      onPress={() => onValueChange?.(!value)}
      style={[styles.track, { backgroundColor: ground, opacity: disabled ? 0.4 : 1 }, smooth]}
    >
      <View
        style={[
          styles.knob,
          { backgroundColor: thumbColor, transform: [{ translateX: value ? WIDTH - KNOB - 2 * GAP : 0 }] },
          smooth,
        ]}
      />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  track: { width: WIDTH, height: HEIGHT, borderRadius: HEIGHT / 2, padding: GAP },
  knob: {
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    shadowColor: '#000',
    shadowOpacity: 0.2,
    shadowRadius: 3,
    shadowOffset: { width: 0, height: 1 },
  },
});
