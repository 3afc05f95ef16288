import { Image } from '@app/components/kit/Image';
import { ChannelRow } from '@app/components/widgets/ChannelRow';
import { config } from '@app/services/config';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ChannelItem } from './channels';

interface NewsRowProps {
  item: ChannelItem;
  isRead: boolean;
  onPress: (item: ChannelItem) => void;
}

/** A news item: with its picture, if it has one. */
export const NewsRow = memo(({ item, isRead, onPress }: NewsRowProps) => {
  const { title, source, created, imageUrl } = item;
  const time = dateText(created, MINUTES);
  if (!imageUrl) return <ChannelRow {...{ item, title, source, time, isRead, onPress }} />;
  return (
    <TouchableOpacity style={styles.card} onPress={() => onPress(item)}>
      <Image source={{ uri: imageUrl }} defaultSource={config.iconDefaultForRow} style={styles.picture} />
      <View style={styles.text}>
        <Text numberOfLines={2} style={[styles.title, isRead && styles.read]}>
          {title}
        </Text>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.quiet, styles.source]}>
            {source}
          </Text>
          <Text style={[styles.quiet, styles.time]}>{time}</Text>
        </View>
      </View>
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 12,
    marginTop: 10,
    padding: 10,
    flexDirection: 'row',
    borderRadius: 8,
    backgroundColor: color.container,
  },
  picture: { width: 120, height: 90, borderRadius: 6 },
  text: { flex: 1, minHeight: 90, marginLeft: 12, justifyContent: 'space-between' },
  title: { fontSize: 16, lineHeight: 23, color: color.textPrimary },
  read: { color: color.textSecondary },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  source: { flexShrink: 1, marginRight: 8 },
  quiet: { fontSize: 12, color: color.textSecondary },
  time: { flexShrink: 0 },
});
