import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { byMode, color } from '@app/services/theme';
import { serverTime } from '@app/services/tools/serverTime';
import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { UNREAD_TIME } from './flowRecords';
import { type FlowOpening, openFlow } from './openFlow';

interface FlowRowProps extends FlowOpening {
  /** Of an item that is not hung up. */
  title?: string | null;
  /** When the item came to the user. */
  time?: string | null;
  /** On a card, whose ground shows through. */
  biggestType?: boolean;
}

/** What stands at the end of a row: how long an item to do has waited, or when another one came. */
export function timeBlock(time: string, flowType: number, now = dayjs()) {
  const hours = now.diff(serverTime(time), 'hour', true);
  // Also what cannot be read as a time.
  if (!(hours > 1 / 12)) return { text: '刚刚', color: 'colorBlackText' } as const;
  if (flowType !== 0) return { text: time.slice(0, 10), color: 'colorBlackText' } as const;
  const color = hours < 12 ? 'textSecondary' : hours < 24 ? 'settingText1' : 'colorAlertButton';
  return { stayed: true, color } as const;
}

/** A workflow item on one line. */
export function FlowRow({ title, time, biggestType, ...opening }: FlowRowProps) {
  const { data, flowType } = opening;
  const isOff = data.enabled === false;
  const isUnread = !isOff && data.readTime === UNREAD_TIME;
  const block = timeBlock(time ?? '', flowType);
  return (
    <TouchableOpacity
      role="button"
      style={[styles.row, !biggestType && styles.ground]}
      onPress={() => openFlow(opening)}
    >
      {/* On a card the titles begin where those of the other cards do. */}
      <View style={[styles.slot, biggestType && !isOff && { width: 16 }]}>
        {isOff ? (
          <Image accessibilityLabel="未在移动端上线" source={Images.ssq.source} style={styles.icon} />
        ) : null}
      </View>
      <Text
        numberOfLines={1}
        style={[styles.title, { color: isUnread ? color.textPrimary : color.textSecondary }]}
      >
        {flowType === 4 ? data.title : title}
      </Text>
      {'stayed' in block ? (
        <View style={styles.stay}>
          <Text style={[styles.small, { color: color[block.color] }]}>已停留</Text>
          <Text style={[styles.small, { color: color[block.color] }]}>{data.totalTime}</Text>
        </View>
      ) : (
        <Text style={[styles.time, { color: color[block.color] }]}>{block.text}</Text>
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { height: 44, paddingRight: 16, flexDirection: 'row', alignItems: 'center' },
  slot: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 16, height: 16, tintColor: byMode('#8A94A3', '#B7C0CB') },
  title: { flex: 1, fontSize: 14 },
  stay: { marginLeft: 12, alignItems: 'flex-end' },
  small: { fontSize: 11, lineHeight: 15 },
  time: { marginLeft: 12, fontSize: 12 },
  ground: { backgroundColor: color.container },
});
