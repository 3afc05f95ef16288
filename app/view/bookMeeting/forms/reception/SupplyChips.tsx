import { appStyles } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';
import { Chips } from '../rows';
import type { SupplyItem } from './reception';

export interface SupplyChipsProps {
  data: readonly SupplyItem[];
  /** Of the chosen ones. */
  codes: readonly string[];
  onToggle: (item: SupplyItem) => void;
}

/** Equipment and articles to choose from. */
export const SupplyChips = ({ title, data, codes, onToggle }: SupplyChipsProps & { title: string }) => (
  <>
    <Text style={[styles.title, { color: appStyles.color.textPrimary }]}>{title}</Text>
    <Chips
      items={data}
      nameOf={({ name }) => name}
      isOn={({ value }) => codes.includes(value)}
      onPress={onToggle}
    />
  </>
);

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, fontSize: 14, lineHeight: 40 },
});
