import { DividerLine } from '@app/components/formRow';
import { appStyles } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { amountOf } from './amounts';

/** What travellers from outside cost, in yuan. */
export interface ExternalCosts {
  transportCosts: string;
  accommodationCosts: string;
  cateringCharges: string;
  otherCosts: string;
}

export const noCosts: ExternalCosts = {
  transportCosts: '',
  accommodationCosts: '',
  cateringCharges: '',
  otherCosts: '',
};

const titles: [keyof ExternalCosts, string][] = [
  ['transportCosts', '交通费'],
  ['accommodationCosts', '住宿费'],
  ['cateringCharges', '餐饮费'],
  ['otherCosts', '杂费'],
];

interface ExternalTravelBoxProps extends ExternalCosts {
  onChange: (changed: Partial<ExternalCosts>) => void;
}

export const ExternalTravelBox = memo(function ExternalTravelBox({
  onChange,
  ...costs
}: ExternalTravelBoxProps) {
  const { color } = appStyles;
  return (
    <View style={{ backgroundColor: color.container }}>
      <Text style={[styles.heading, { color: color.textPrimary }]}>外部人员出行费用</Text>
      {titles.map(([field, title]) => (
        <View key={field}>
          <DividerLine style={{ marginLeft: 16 }} />
          <View style={styles.row}>
            <Text style={[styles.title, { color: color.textPrimary }]}>{title}</Text>
            <Text style={{ color: color.textSecondary }}>¥</Text>
            <TextInput
              aria-label={title}
              value={costs[field]}
              placeholder="0.00"
              placeholderTextColor={color.colorPlaceholder}
              keyboardType="decimal-pad"
              returnKeyType="done"
              onChangeText={(typed) => {
                const amount = amountOf(typed);
                if (amount !== undefined) onChange({ [field]: amount });
              }}
              style={[styles.input, { color: color.textPrimary, borderColor: color.divider }]}
            />
            <Text style={{ color: color.textSecondary }}>元</Text>
          </View>
        </View>
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 14, lineHeight: 20, fontWeight: '500' },
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, fontSize: 14, lineHeight: 20 },
  input: {
    width: 80,
    height: 30,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 4,
    fontSize: 14,
    textAlign: 'right',
  },
});
