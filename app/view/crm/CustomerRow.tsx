import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type CrmCustomer, customerName } from './records';
import { TagChips } from './TagChips';

/** The first sign of a customer's name, in place of a picture. */
export function CustomerInitial({ customer }: { customer: CrmCustomer }) {
  const [initial = ''] = customerName(customer) || customer.nameFirstChar || '';
  return (
    <View style={styles.initial}>
      <Text style={styles.initialText}>{initial}</Text>
    </View>
  );
}

interface CustomerRowProps<T extends CrmCustomer> {
  customer: T;
  /** Behind the name. */
  note?: string;
  onOpen: (customer: T) => void;
}

function Row<T extends CrmCustomer>({ customer, note, onOpen }: CustomerRowProps<T>) {
  const { companyName, customerTags } = customer;
  return (
    <TouchableOpacity style={[styles.row, !!companyName && styles.high]} onPress={() => onOpen(customer)}>
      <CustomerInitial customer={customer} />
      <View style={styles.words}>
        <View style={styles.title}>
          <Text numberOfLines={1} style={styles.name}>
            {customerName(customer)}
          </Text>
          {note ? (
            <Text numberOfLines={1} style={styles.note}>
              {note}
            </Text>
          ) : null}
        </View>
        {companyName ? (
          <Text numberOfLines={1} style={styles.company}>
            {companyName}
          </Text>
        ) : null}
        <TagChips isOneLine tags={customerTags} />
      </View>
    </TouchableOpacity>
  );
}

/** A customer in a list. */
export const CustomerRow = memo(Row) as typeof Row;

const styles = StyleSheet.create({
  row: { minHeight: 80, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, gap: 12 },
  high: { minHeight: 102 },
  initial: {
    width: 44,
    height: 44,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  initialText: { fontSize: 20, color: color.textPureWhite },
  words: { flex: 1, minWidth: 0, gap: 6 },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 4 },
  name: { flexShrink: 1, fontSize: 17, lineHeight: 22, color: color.textPrimary },
  note: { flexShrink: 0, maxWidth: '45%', fontSize: 12, color: color.textFive },
  company: { fontSize: 12, lineHeight: 16, color: color.textFive },
});
