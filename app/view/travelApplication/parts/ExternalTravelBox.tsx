/*
 * Shows four amount rows for the costs of travellers from outside and reports edits to the parent,
 * which owns the values. Typed text passes through `amountOf` first, and just the changed field is
 * sent up. The parent has to merge that part into its costs and hand them back as props.
 */
import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text } from 'react-native';
import { AmountRow } from './AmountRow';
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
  return (
    <>
      <Text style={styles.heading}>外部人员出行费用</Text>
      {titles.map(([field, title]) => (
        <AmountRow
          key={field}
          title={title}
          sign="¥"
          value={costs[field]}
          onChangeText={(typed) => {
            // An emptied field gives '', which is a valid change, so the test is against undefined
            // and not for truthiness. '12.5' is passed on, while '12.555' gives undefined and is
            // dropped.
            const amount = amountOf(typed);
            if (amount !== undefined) onChange({ [field]: amount });
          }}
        />
      ))}
    </>
  );
});

const styles = StyleSheet.create({
  heading: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: 14,
    lineHeight: 20,
    fontWeight: '500',
    color: color.textPrimary,
    backgroundColor: color.container,
  },
});
