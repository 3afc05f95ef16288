/*
 * Draws a form row with a label, a currency sign, a text field and the unit 元. It keeps no state:
 * typed text goes up through `onChangeText`, and the field shows whatever `value` comes back. A
 * parent that ignores a change therefore keeps the old amount.
 */
import { Line } from '@app/components/form';
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, View } from 'react-native';

interface AmountRowProps {
  title: string;
  sign: string;
  value: string;
  /**
   * Gets the text as typed, unchecked. The decimal pad is just a keyboard hint, so pasted letters
   * can arrive here and the parent has to filter them.
   */
  onChangeText: (typed: string) => void;
}

/** What something costs, in yuan. */
export const AmountRow = ({ title, sign, value, onChangeText }: AmountRowProps) => (
  <View style={styles.row}>
    <DividerLine style={styles.line} />
    <Line label={title} isRight>
      <View style={styles.room} />
      <Text style={styles.unit}>{sign}</Text>
      <TextInput
        aria-label={title}
        value={value}
        placeholder="0.00"
        placeholderTextColor={color.colorPlaceholder}
        keyboardType="decimal-pad"
        returnKeyType="done"
        onChangeText={onChangeText}
        style={styles.input}
      />
      <Text style={styles.unit}>元</Text>
    </Line>
  </View>
);

const styles = StyleSheet.create({
  row: { backgroundColor: color.container },
  line: { marginLeft: 16 },
  room: { flex: 1 },
  unit: { fontSize: 14, color: color.textSecondary },
  input: {
    width: 80,
    height: 30,
    marginHorizontal: 6,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.divider,
    fontSize: 14,
    textAlign: 'right',
    color: color.textPrimary,
  },
});
