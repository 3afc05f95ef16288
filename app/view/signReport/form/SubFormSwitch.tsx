import { Switch } from '@app/components/kit/Switch';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface SwitchProps {
  label: string;
  isOn: boolean;
  /** What the page behind it has answered. */
  answer?: string;
  onSwitch: (isOn: boolean) => void;
  /** Only what is on can be opened again. */
  onEdit: () => void;
}

/** A part of the report that is filled in on a page of its own. */
export function SubFormSwitch({ label, isOn, answer, onSwitch, onEdit }: SwitchProps) {
  return (
    <View style={styles.row}>
      <TouchableOpacity role="button" disabled={!isOn} style={styles.label} onPress={onEdit}>
        <Text style={[styles.text, styles.plain]}>{label}</Text>
        {isOn && <Text style={[styles.text, styles.accent]}>{answer}</Text>}
      </TouchableOpacity>
      <Switch label={label} value={isOn} color={color.primary} onValueChange={onSwitch} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 16, backgroundColor: color.container },
  label: { flex: 1, minHeight: 44, paddingHorizontal: 16, paddingVertical: 8, justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 20 },
  plain: { color: color.textPrimary },
  accent: { color: color.primary },
});
