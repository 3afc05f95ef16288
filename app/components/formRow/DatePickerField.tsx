import { Platform } from '@app/services/native/host';
import { type ReactNode, useState } from 'react';
import { DatePicker, type DatePickerProps } from '../kit/DatePicker';
import { TapArea } from './TapArea';

interface DatePickerFieldProps extends Omit<DatePickerProps, 'visible'> {
  /** The field; it draws the date itself. */
  children?: ReactNode;
  /** In place of `minDate`, `maxDate` and `value`, where they depend on something else: read when the picker opens. */
  limits?: () => Pick<DatePickerProps, 'minDate' | 'maxDate' | 'value'>;
}

/** Field that opens a picker for a date or a time. */
export function DatePickerField({ children, limits, onOk, onDismiss, ...picker }: DatePickerFieldProps) {
  const [visible, setVisible] = useState(false);
  return (
    <>
      <TapArea onPress={() => setVisible(true)}>{children}</TapArea>
      <DatePicker
        {...picker}
        {...(visible && limits?.())}
        visible={visible}
        itemStyle={Platform.OS === 'android' ? { fontSize: 12 } : { fontSize: 11, marginHorizontal: -8 }}
        onOk={(date) => {
          setVisible(false);
          onOk?.(date);
        }}
        onDismiss={() => {
          setVisible(false);
          onDismiss?.();
        }}
      />
    </>
  );
}
