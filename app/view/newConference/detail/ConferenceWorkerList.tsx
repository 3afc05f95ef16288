import { Avatar } from '@app/components/addressBook/Avatar';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { ConferenceWorker } from '../conference';
import { CallButton } from './CallButton';
import { ListEnd } from './ListEnd';

interface ConferenceWorkerListProps {
  workers: readonly ConferenceWorker[];
  scrollEnabled: boolean;
}

export function ConferenceWorkerList({ workers, scrollEnabled }: ConferenceWorkerListProps) {
  return (
    <FlatList
      data={workers}
      scrollEnabled={scrollEnabled}
      style={styles.page}
      usualRowHeight={70}
      ItemSeparatorComponent={<DividerLine style={{ marginLeft: 59 }} />}
      renderItem={({ item: { code, name, type, phone } }) => (
        <View style={styles.row}>
          <Avatar id={code} />
          <View style={styles.words}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            <Text numberOfLines={1} style={styles.role}>
              {type}
            </Text>
          </View>
          <CallButton name={name} phone={phone} />
        </View>
      )}
      ListFooterComponent={ListEnd}
    />
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 70, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, gap: 2 },
  name: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  role: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
  page: { flex: 1, backgroundColor: color.container },
});
