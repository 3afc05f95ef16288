import { SwipeRow } from '@app/components/kit/SwipeRow';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { mayOpen, type ScheduleItem, shownPlace, shownTitle } from '../schedules';
import { actionsOf, type Ending, isPast, rowTime } from './rows';

interface ScheduleRowProps {
  item: ScheduleItem;
  onOpen: () => void;
  onChange: () => void;
  onEnd: (ending: Ending) => void;
}

const OPENING = 120;

/** An entry of the month list. A swipe to the left offers to change it or to call it off. */
export function ScheduleRow({ item, onOpen, onChange, onEnd }: ScheduleRowProps) {
  const { type, startTime, endTime, isOver } = item;
  const { canChange, ending } = actionsOf(item);
  const hasOneLine = type === 'sign' || type === 'task';
  const inTime = isOver ? color.meetingStatusOrdered : color.primary;
  const renderLine = (time: string | undefined, text: string, tone: string) => (
    <View style={styles.line}>
      <Text style={[styles.time, { color: tone }]}>{rowTime(item, time)}</Text>
      <Text numberOfLines={1} style={[styles.text, { color: tone }]}>
        {text}
      </Text>
    </View>
  );
  const renderButton = (label: string, backgroundColor: string, press: () => void) => (
    <TouchableOpacity role="button" style={[styles.button, { backgroundColor }]} onPress={press}>
      <Text style={styles.label}>{label}</Text>
    </TouchableOpacity>
  );
  return (
    <SwipeRow
      rightOpenValue={-OPENING}
      disabled={!canChange && !ending}
      hidden={
        <View style={styles.buttons}>
          {canChange && renderButton('修改', color.primary, onChange)}
          {ending && renderButton(ending.label, color.colorLightGray, () => onEnd(ending))}
        </View>
      }
    >
      <TouchableOpacity role="button" disabled={!mayOpen(item)} style={styles.row} onPress={onOpen}>
        <View style={[styles.bar, { backgroundColor: isPast(item) ? color.textTertiary : inTime }]} />
        {renderLine(startTime, shownTitle(item), color.textPrimary)}
        {!hasOneLine && renderLine(endTime, shownPlace(item), color.textSecondary)}
      </TouchableOpacity>
    </SwipeRow>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 70,
    paddingLeft: 20,
    paddingRight: 16,
    paddingVertical: 10,
    justifyContent: 'center',
    gap: 6,
  },
  bar: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 4 },
  line: { flexDirection: 'row', gap: 12 },
  time: { minWidth: 40, fontSize: 14, lineHeight: 20, fontVariant: ['tabular-nums'] },
  // The name of a colleague stands apart from the title.
  text: { flex: 1, fontSize: 14, lineHeight: 20, whiteSpace: 'pre' },
  buttons: { flex: 1, flexDirection: 'row' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
  label: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: color.textPureWhite },
});
