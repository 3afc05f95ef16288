import { config } from '@app/services/config';
import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Image } from '../kit/Image';

interface ChannelRowProps<T> {
  item: T;
  title?: string;
  /** Who published it. */
  source?: string;
  /** A date-time text; its seconds are left out. */
  time?: string;
  /** Address of what stands beside the text. */
  picture?: string;
  isRead?: boolean;
  /** The same function at each drawing keeps the row from being drawn anew. */
  onPress: (item: T) => void;
}

const MINUTES = 'YYYY-MM-DD HH:mm'.length;

function Row<T>({ item, title, source, time, picture, isRead, onPress }: ChannelRowProps<T>) {
  return (
    <TouchableOpacity style={[styles.card, !!picture && styles.pictured]} onPress={() => onPress(item)}>
      {!!picture && (
        <Image source={{ uri: picture }} defaultSource={config.iconDefaultForRow} style={styles.picture} />
      )}
      <View style={styles.text}>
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
      </View>
    </TouchableOpacity>
  );
}

/** A notice, news or another text of the group in a list: its title, who published it, and when. */
export const ChannelRow = memo(Row) as typeof Row;

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginTop: 10,
    paddingHorizontal: 14,
    paddingVertical: 12,
    flexDirection: 'row',
    gap: 12,
    borderRadius: 8,
    backgroundColor: color.container,
  },
  pictured: { paddingHorizontal: 10, paddingVertical: 10 },
  picture: { width: 120, height: 90, borderRadius: 6 },
  text: { flex: 1, justifyContent: 'space-between' },
  title: { fontSize: 16, lineHeight: 24, color: color.textPrimary },
  read: { color: color.textSecondary },
  line: { marginTop: 8, flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
  // Where not all of it has room beside the time, that goes below.
  source: { flexGrow: 1, flexShrink: 1 },
  quiet: { fontSize: 12, color: color.textSecondary },
  time: { flexShrink: 0 },
});
