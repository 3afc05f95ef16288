import { web } from '@app/components/kit/web';
import { EmptyDataView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, View } from 'react-native';
import { NO_DATA } from '../GridTable';
import type { BenchmarkRow } from '../research';

const MARGIN = 16;
const NAME = 70;
const GAP = 5;
const CHARACTER = 14;

/** Sales as bars, the longest one almost as wide as the screen lets it be. */
export function SalesBarList({ dataSource }: { dataSource: readonly BenchmarkRow[] }) {
  if (!dataSource.length) return <EmptyDataView message={NO_DATA} style={styles.empty} />;
  const largest = Math.max(...dataSource.map(({ salesVolume }) => Number.parseFloat(`${salesVolume}`)));
  const room = Dimensions.get('window').width - 2 * MARGIN - 60 - GAP;
  return dataSource.map(({ enterprise, project, salesVolume }, at) => {
    const sales = Number.parseFloat(`${salesVolume}`);
    const width = largest > 0 ? Math.max(0, (sales * room) / largest / 1.1) : 0;
    const textWidth = `${salesVolume}`.length * CHARACTER;
    return (
      <View key={at}>
        <Text
          style={[
            styles.sales,
            { width: Math.max(width, textWidth), textAlign: width < textWidth ? 'left' : 'center' },
          ]}
        >
          {salesVolume}
        </Text>
        <View style={styles.row}>
          <Text numberOfLines={2} style={styles.name}>
            {enterprise ?? project}
          </Text>
          <View style={[styles.bar, { width }]} />
        </View>
      </View>
    );
  });
}

const styles = StyleSheet.create({
  empty: { height: 400 },
  sales: { marginTop: 6, marginLeft: MARGIN + NAME + GAP, fontSize: 12, color: color.primary },
  row: { flexDirection: 'row', alignItems: 'center', gap: GAP, marginHorizontal: MARGIN },
  name: {
    width: NAME,
    fontSize: 12,
    lineHeight: 14,
    textAlign: 'right',
    color: color.textPrimary,
    // No last line of one sign.
    ...web({ textWrap: 'balance' }),
  },
  bar: { height: 14, backgroundColor: color.primary },
});
