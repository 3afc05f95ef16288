import { BaseStyle } from '@app/components/base/pageStyles';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { slotLabels } from '../halfHours';
import type { SlotCell, SlotType } from './slotGrid';

interface SlotRowsProps {
  cells: SlotCell[];
  onPress: (row: number) => void;
}

/** Of the text and the line at the side, and of the ground. */
function slotColors(type: SlotType): [ink: string, ground: string] {
  const colors: Record<SlotType, [string, string]> = {
    0: [color.background, color.background],
    1: [color.meetingStatusOrderedbg, color.meetingStatusOrderedbg],
    2: [color.meetingStatusOrdered, BaseStyle.color.bookedMeetingRoom],
    3: [color.textSecondary, color.meetingStatusUnavailablebg],
    4: [color.meetingStatusMyOrder, color.meetingStatusMyOrderbg],
  };
  return colors[type];
}

const names: Record<SlotType, string> = { 0: '已过', 1: '空闲', 2: '已选', 3: '已预订', 4: '我的预订' };

/** The half hours of a day, one under the other. What belongs together has no line within. */
export function SlotRows({ cells, onPress }: SlotRowsProps) {
  return cells.map(({ type, isEnd, ContentText }, row) => {
    const label = slotLabels[row];
    const isLast = row === cells.length - 1;
    const [ink, ground] = slotColors(type);
    const isBlock = type > 1;
    const content = (
      <>
        {isBlock && <View style={[styles.side, { backgroundColor: ink }]} />}
        <Text numberOfLines={1} style={[styles.text, { color: ink }]}>
          {ContentText}
        </Text>
      </>
    );
    const look = [
      styles.cell,
      { backgroundColor: isLast ? color.container : ground },
      { borderBottomWidth: isBlock && !isEnd ? 0 : 1 },
    ];
    const name = words`${label} ${names[type]} ${ContentText}`.trim();
    return (
      <View key={label} style={styles.row}>
        <Text style={styles.time}>{row % 2 ? '' : label}</Text>
        {!isLast && (type === 1 || type === 2) ? (
          <TouchableOpacity
            role="button"
            aria-label={name}
            aria-pressed={type === 2}
            style={look}
            onPress={() => onPress(row)}
          >
            {content}
          </TouchableOpacity>
        ) : (
          <View aria-label={isLast ? undefined : name} style={look}>
            {content}
          </View>
        )}
      </View>
    );
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 30 },
  time: { width: 56, paddingLeft: 16, fontSize: 12, lineHeight: 16, color: color.textLevel },
  cell: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, borderBottomColor: color.container },
  side: { width: 2, alignSelf: 'stretch' },
  text: { flex: 1, fontSize: 12, fontWeight: 'bold' },
});
