import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { TrafficItem } from '../conference';
import { CallButton } from './CallButton';
import { ListEnd } from './ListEnd';

interface ConferenceTrafficListProps {
  lines: readonly TrafficItem[];
  scrollEnabled: boolean;
}

/** Ways to the conference and back. */
export function ConferenceTrafficList({ lines, scrollEnabled }: ConferenceTrafficListProps) {
  const { color } = appStyles;
  const fact = [styles.fact, { color: color.textLevel }];
  return (
    <FlatList
      data={lines}
      scrollEnabled={scrollEnabled}
      style={{ flex: 1, backgroundColor: color.container }}
      usualRowHeight={104}
      ItemSeparatorComponent={DividerLine}
      renderItem={({ item: { title, date, time, phone, address } }) => (
        <View style={styles.row}>
          <View style={styles.words}>
            <Text style={[styles.title, { color: color.textPrimary }]}>{title}</Text>
            <Text style={fact}>{`${date} ${time}`}</Text>
            <Text style={fact}>{address}</Text>
          </View>
          <CallButton name={title} phone={phone} />
        </View>
      )}
      ListFooterComponent={ListEnd}
    />
  );
}

const styles = StyleSheet.create({
  row: { padding: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 4 },
  title: { fontSize: 15, lineHeight: 22 },
  fact: { fontSize: 13, lineHeight: 19 },
});
