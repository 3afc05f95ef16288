import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ChannelRowProps<T> {
  item: T;
  title?: string;
  /** Who published it. */
  source?: string;
  /** A date-time text; its seconds are left out. */
  time?: string;
  isRead?: boolean;
  /** The same function at each drawing keeps the row from being drawn anew. */
  onPress: (item: T) => void;
}

const MINUTES = 'YYYY-MM-DD HH:mm'.length;

function Row<T>({ item, title, source, time, isRead, onPress }: ChannelRowProps<T>) {
  return (
    <TouchableOpacity style={styles.card} onPress={() => onPress(item)}>
      <Text numberOfLines={2} style={[styles.title, isRead && styles.read]}>
        {title}
      </Text>
      <View style={styles.line}>
        <Text numberOfLines={1} style={[styles.quiet, styles.source]}>
          {source}
        </Text>
        <Text numberOfLines={1} style={[styles.quiet, styles.time]}>
          {time?.slice(0, MINUTES)}
        </Text>
      </View>
    </TouchableOpacity>
  );
}

/** A notice, a dispatch or another text of the group in a list: its title, who published it, and when. */
export const ChannelRow = memo(Row) as typeof Row;

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginTop: 10,
    paddingHorizontal: 14,
    paddingVertical: 12,
    borderRadius: 8,
    backgroundColor: color.container,
  },
  title: { fontSize: 16, lineHeight: 24, color: color.textPrimary },
  read: { color: color.textSecondary },
  line: { marginTop: 8, flexDirection: 'row', justifyContent: 'space-between' },
  source: { flexShrink: 1, marginRight: 12 },
  quiet: { fontSize: 12, color: color.textSecondary },
  time: { flexShrink: 0 },
});
