import { type ReactNode, useState } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { type DateMode, dateColumns, settleDate, stepLimits, turnDate } from './dateColumns';
import { PickerSheet } from './PickerSheet';
import { Wheel } from './Wheel';

export interface DatePickerProps {
  visible: boolean;
  mode?: DateMode;
  /** Where the picker opens; absent: now. */
  value?: Date | null;
  minDate?: Date;
  maxDate?: Date;
  minuteStep?: number;
  /** Morning and afternoon with twelve hours each. */
  use12Hours?: boolean;
  title?: ReactNode;
  onOk?: (date: Date) => void;
  onDismiss?: () => void;
  itemStyle?: StyleProp<TextStyle>;
}

const yearsFromNow = (years: number, month: number, day: number, hour: number, minute: number) =>
  new Date(new Date().getFullYear() + years, month, day, hour, minute);

/** Modal picker for dates and times. Its owner closes it in `onOk` and `onDismiss`. */
export function DatePicker(props: DatePickerProps) {
  const { visible, mode = 'datetime', value, minuteStep = 1, itemStyle, onOk, onDismiss } = props;
  const [turned, setTurned] = useState<Date>();
  const [wasVisible, setWasVisible] = useState(false);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setTurned(undefined);
  }
  const limits = stepLimits({
    minDate: props.minDate ?? yearsFromNow(-100, 0, 1, 0, 0),
    maxDate: props.maxDate ?? yearsFromNow(50, 11, 31, 23, 59),
    minuteStep: mode === 'time' || mode === 'datetime' ? minuteStep : 1,
  });
  const date = settleDate(turned ?? value ?? new Date(), limits);
  return (
    <PickerSheet
      visible={visible}
      title={props.title}
      onDismiss={() => onDismiss?.()}
      onOk={() => onOk?.(date)}
    >
      <View style={{ flexDirection: 'row' }}>
        {dateColumns(mode, date, limits, props.use12Hours).map((column, at) => (
          <Wheel
            key={at}
            label={column.name}
            options={column.options}
            value={column.value}
            itemStyle={[mode === 'datetime' && { fontSize: 14 }, itemStyle]}
            onChange={(chosen) => setTurned(turnDate(date, column.part, Number(chosen), limits))}
          />
        ))}
      </View>
    </PickerSheet>
  );
}
