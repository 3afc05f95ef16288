import { DatePickerField } from '@app/components/formRow/DatePickerField';
import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import { dateText, today } from '@app/services/tools/days';
import { StyleSheet, Text, View } from 'react-native';

interface CommunicationDayProps {
  /** YYYY-MM-DD */
  day: string;
  /** Who writes down what was said. */
  writer?: string;
  onChange: (day: string) => void;
}

/** When the other side was spoken to, and by whom. */
export function CommunicationDay({ day, writer, onChange }: CommunicationDayProps) {
  const { getMinDate, getMaxDate, showMessage } = services.utils;
  const choose = (date: Date) => {
    const chosen = dateText(date);
    if (chosen > today()) showMessage('沟通日期不能晚于当前');
    else onChange(chosen);
  };
  return (
    <View style={styles.row}>
      <DatePickerField
        mode="date"
        limits={() => ({ minDate: getMinDate(-1), maxDate: getMaxDate(1) })}
        value={new Date(`${day}T00:00`)}
        onOk={choose}
      >
        <Text style={styles.day}>
          {`${day}\u00a0\u00a0`}
          <Text style={styles.change}>修改时间</Text>
        </Text>
      </DatePickerField>
      <Text numberOfLines={1} style={styles.writer}>
        {writer}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  day: { paddingVertical: 12, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  change: { color: color.primary },
  writer: { flexShrink: 1, marginLeft: 16, fontSize: 14, color: color.textSecondary },
});
