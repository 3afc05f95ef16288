/*
 * Draws the meal part of the reception form: a switch and, only while it is on, the number of
 * diners and the supplies for the table. It holds no state, so each change goes to the owner and
 * comes back through the props. Props that it does not use itself are passed on to SupplyChips.
 */
import { globals } from '@app/services/globals';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { SwitchLine } from '../rows';
import { SupplyChips, type SupplyChipsProps } from './SupplyChips';

interface DiningProps extends SupplyChipsProps {
  isDiner: boolean;
  /** As it was typed. */
  dinerNumber: string;
  /**
   * Switching off only hides the rows below; dropping what was entered there is the owner's task.
   */
  onSwitch: (isDiner: boolean) => void;
  /**
   * Called with trimmed text, and only if Number can read it: "12a" is dropped and the field keeps
   * its old value. Empty text counts as 0 for Number, so the field can be cleared.
   */
  onNumber: (dinerNumber: string) => void;
}

/** Whether the visitors eat, how many, and what the table needs. */
export function Dining({ isDiner, dinerNumber, onSwitch, onNumber, ...supply }: DiningProps) {
  const { color } = appStyles;
  return (
    <>
      <SwitchLine
        title="用餐"
        hint={globals.dinerNumber ? '（容纳人数14人）' : undefined}
        value={isDiner}
        onChange={onSwitch}
      />
      {isDiner && (
        <>
          <View style={styles.count}>
            <Text style={[styles.label, { color: color.textPrimary }]}>
              用餐人数<Text style={{ color: color.primary }}> *</Text>
            </Text>
            <TextInput
              aria-label="用餐人数"
              value={dinerNumber}
              placeholder="请输入用餐人数"
              placeholderTextColor={color.colorPlaceholder}
              keyboardType="numeric"
              returnKeyType="done"
              maxLength={5}
              // What is no number is not taken.
              onChangeText={(text) => Number.isNaN(Number(text)) || onNumber(text.trim())}
              style={[styles.input, { color: color.textPrimary }]}
            />
          </View>
          <SupplyChips title="用餐设备/物品" {...supply} />
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  count: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  label: { width: 75, marginRight: 20, fontSize: 14 },
  input: { flex: 1, minWidth: 0, height: 44, fontSize: 14 },
});
