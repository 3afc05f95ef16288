import { CalendarPopup } from '@app/components/calendar';
import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { memo, useRef } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { type Figure, figures } from './figures';
import type { FilledItem } from './reportForm';

interface FigureRowsProps {
  items: readonly FilledItem[];
  onChange: (text: string, at: number) => void;
}

/** The form on how a sale opened. */
export const FigureRows = ({ items, onChange }: FigureRowsProps) => (
  <View style={styles.rows}>
    {figures.map((figure, at) => (
      <FigureRow key={figure.title} figure={figure} at={at} value={items[at].content} onChange={onChange} />
    ))}
  </View>
);

interface FigureRowProps {
  figure: Figure;
  at: number;
  value: string;
  onChange: (text: string, at: number) => void;
}

const FigureRow = memo(function FigureRow({ figure, at, value, onChange }: FigureRowProps) {
  const { label, kind, unit, placeholder } = figure;
  const input = {
    'aria-label': label,
    value,
    placeholder,
    placeholderTextColor: color.colorPlaceholder,
    onChangeText: (text: string) => onChange(text, at),
  };
  return (
    <>
      {at > 0 && <DividerLine style={{ marginHorizontal: 16 }} />}
      {kind === 'date' ? (
        <DateRow label={label} value={value} onChange={input.onChangeText} />
      ) : (
        <View style={styles.row}>
          <Text style={styles.label}>{label}</Text>
          {kind === 'long' ? (
            <AutoGrowTextInput {...input} maxLength={200} style={styles.input} />
          ) : (
            <TextInput
              {...input}
              maxLength={20}
              inputMode={kind === 'number' ? 'decimal' : 'text'}
              style={styles.input}
            />
          )}
          {unit ? <Text style={styles.unit}>{unit}</Text> : null}
        </View>
      )}
    </>
  );
});

interface DateRowProps {
  label: string;
  value: string;
  onChange: (date: string) => void;
}

function DateRow({ label, value, onChange }: DateRowProps) {
  const popup = useRef<CalendarPopup>(null);
  return (
    <>
      <TouchableOpacity role="button" style={styles.row} onPress={() => popup.current?.show()}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.input}>{value}</Text>
        <Image source={Images.calendar_icon.source} style={styles.calendar} />
      </TouchableOpacity>
      <CalendarPopup
        ref={popup}
        startDate={value.split('-')}
        onSelectedDate={({ startDate }) => onChange(startDate.join('-'))}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 46, paddingHorizontal: 16, paddingVertical: 12, flexDirection: 'row' },
  label: { width: 96, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  input: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 22, textAlign: 'right', color: color.textPrimary },
  unit: { marginLeft: 8, fontSize: 14, lineHeight: 22, color: color.textSecondary },
  calendar: { width: 20, height: 20, marginLeft: 8 },
  rows: { marginTop: 10, backgroundColor: color.container },
});
