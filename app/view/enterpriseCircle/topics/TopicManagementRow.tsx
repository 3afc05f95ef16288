import { Images } from '@app/components/images';
import { DragHandle } from '@app/components/kit/DragHandle';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CircleTopic } from '../records';

interface TopicManagementRowProps {
  item: CircleTopic;
  /** Pins it, or takes that back. */
  pin: (topic: CircleTopic) => void;
}

export const TopicManagementRow = ({ item, pin }: TopicManagementRowProps) => (
  <View style={styles.row}>
    <Text numberOfLines={1} style={styles.title}>
      {item.title}
    </Text>
    <TouchableOpacity
      role="button"
      aria-label="置顶"
      aria-pressed={!!item.top}
      hitSlop={{ top: 12, bottom: 12, left: 10, right: 6 }}
      onPress={() => pin(item)}
    >
      <Image source={(item.top ? Images.kvz_ht_sy1 : Images.kvz_ht_sy).source} style={styles.icon} />
    </TouchableOpacity>
    {item.top && (
      <DragHandle style={styles.handle}>
        <Image source={Images.kvz_ht_td.source} style={styles.icon} />
      </DragHandle>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    paddingLeft: 15,
    paddingRight: 15,
    borderBottomWidth: 1,
    borderBottomColor: color.circleItemLine,
    backgroundColor: color.container,
  },
  title: { flex: 1, marginRight: 12, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  icon: { width: 24, height: 24 },
  handle: { height: 47, marginRight: -15, paddingLeft: 16, paddingRight: 15, justifyContent: 'center' },
});
