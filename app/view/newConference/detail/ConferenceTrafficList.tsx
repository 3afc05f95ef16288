import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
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
  return (
    <FlatList
      data={lines}
      scrollEnabled={scrollEnabled}
      style={styles.page}
      usualRowHeight={104}
      ItemSeparatorComponent={DividerLine}
      renderItem={({ item: { title, date, time, phone, address } }) => (
        <View style={styles.row}>
          <View style={styles.words}>
            <Text style={styles.title}>{title}</Text>
            <Text style={styles.fact}>{words`${date} ${time}`}</Text>
            <Text style={styles.fact}>{address}</Text>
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
  title: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  fact: { fontSize: 13, lineHeight: 19, color: color.textLevel },
  page: { flex: 1, backgroundColor: color.container },
});
