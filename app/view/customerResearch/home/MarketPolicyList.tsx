import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Foldable } from '@app/components/kit/Foldable';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type Indicator, titleOf } from '../research';

const policies = [
  ...(['limitPurchase', 'limitLoan', 'mortgageRate', 'limitSell', 'limitCommercial'] as const),
  ...(['limitPrice', 'limitSign', 'shakingNumber', 'preSaleConditions', 'limitCompanyPurchase'] as const),
] satisfies Indicator[];

/** A policy in lines: cut at line breaks, else at the first kind of semicolon that it has. */
export function linesOf(policy?: string | null) {
  if (!policy) return [];
  const separator = ['\n', ';', '；'].find((sign) => policy.includes(sign)) ?? '\n';
  return policy
    .split(separator)
    .map((line) => line.trim())
    .filter(Boolean);
}

/** What a city's policies say of buying and selling flats, one of them open at a time. */
export function MarketPolicyList({ data }: { data: Record<string, string | null> }) {
  const [selected, select] = useState<Indicator>();
  return policies.map((policy) => {
    const lines = linesOf(data[policy]);
    const isOpen = selected === policy;
    return (
      <View key={policy}>
        <TouchableOpacity
          role="button"
          aria-expanded={lines.length ? isOpen : undefined}
          disabled={!lines.length}
          style={styles.row}
          onPress={() => select(isOpen ? undefined : policy)}
        >
          <View style={styles.bar} />
          <Text style={styles.title}>{titleOf(policy)}</Text>
          {lines.length ? (
            <Image
              source={(isOpen ? Images.arrowUpGray : Images.arrowDownGray).source}
              style={styles.arrow}
            />
          ) : (
            <Text style={styles.none}>无</Text>
          )}
        </TouchableOpacity>
        <DividerLine />
        <Foldable isOpen={isOpen} duration={250} easing="ease-in-out">
          <View style={styles.lines}>
            {lines.map((line, at) => (
              <Text key={at} style={styles.line}>
                {line}
              </Text>
            ))}
          </View>
          <DividerLine />
        </Foldable>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingRight: 16 },
  bar: { width: 4, height: 14, backgroundColor: color.colorBlueMain },
  title: { flex: 1, marginLeft: 12, fontSize: 14, color: color.textPrimary },
  arrow: { width: 14, height: 8, resizeMode: 'contain' },
  none: { fontSize: 14, color: color.textSecondary },
  lines: { paddingHorizontal: 16, paddingVertical: 10, gap: 6 },
  line: { fontSize: 14, lineHeight: 22, color: color.textPrimary },
});
