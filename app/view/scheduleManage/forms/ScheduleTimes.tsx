/*
 * Shows the start and end of a schedule side by side, each opening a picker when pressed. Both
 * halves share the same columns and the same `onChange`, and a chosen time is reported as an
 * object that names the changed end. Nothing is stored here: the new time appears when the owner
 * passes it back as a prop.
 */
import { PickerField } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { columnsWith, type ScheduleTimeValue, shownDay, shownTime, type TimeColumns } from './times';

type Times = Record<'startValue' | 'endValue', ScheduleTimeValue>;

interface ScheduleTimesProps extends Times {
  columns: TimeColumns;
  /**
   * Receives just the end that changed, so the owner must merge it with the other one. Whether
   * start is before end is not checked here.
   */
  onChange: (changed: Partial<Times>) => void;
}

/** When a schedule begins and ends. */
export const ScheduleTimes = ({ startValue, endValue, ...pickers }: ScheduleTimesProps) => (
  <View style={styles.times}>
    <ScheduleTimePicker {...pickers} label="开始" name="startValue" value={startValue} />
    <Image source={Images.divideArrow_icon.source} style={styles.divider} />
    <ScheduleTimePicker {...pickers} label="结束" name="endValue" value={endValue} />
  </View>
);

interface ScheduleTimePickerProps extends Pick<ScheduleTimesProps, 'columns' | 'onChange'> {
  label: string;
  value: ScheduleTimeValue;
  /**
   * Doubles as the key of the reported change, so it must match the prop of `ScheduleTimes` that
   * the value came from.
   */
  name: keyof Times;
}

/** Drawn alone: its picker holds more than two years of days. */
const ScheduleTimePicker = memo(function ScheduleTimePicker(props: ScheduleTimePickerProps) {
  // With `name` 'endValue', confirming calls `onChange({ endValue: chosen })`. The memo helps as
  // long as `columns`, `value` and `onChange` keep their identity; a new function at each drawing
  // would draw both pickers every time.
  const { label, value, columns, name, onChange } = props;
  return (
    <View style={styles.half}>
      <PickerField
        title={label}
        cascade={false}
        data={columnsWith(columns, value)}
        value={value}
        fontSize={14}
        onOk={(chosen) => onChange({ [name]: chosen as unknown as ScheduleTimeValue })}
      >
        <View style={styles.time}>
          <Text style={styles.label}>{label}</Text>
          <Text style={styles.day}>{shownDay(value)}</Text>
          <Text style={styles.hour}>{shownTime(value)}</Text>
        </View>
      </PickerField>
    </View>
  );
});

const styles = StyleSheet.create({
  times: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
  time: { paddingHorizontal: 16, paddingVertical: 12, gap: 4 },
  label: { fontSize: 12, color: color.textSecondary },
  day: { fontSize: 12, color: color.textPrimary },
  hour: { fontSize: 24, fontVariant: ['tabular-nums'], color: color.textPrimary },
  divider: { width: 16, height: 56, resizeMode: 'contain' },
});
