import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DatePickerField } from '../../formRow/DatePickerField';
import { PickerField } from '../../formRow/PickerField';
import { dateIn, dateWritten } from '../dates';
import {
  byValues,
  type ChoiceField,
  type DateField,
  type EitherField,
  type Option,
  optionsOf,
  optionWith,
} from '../fields';
import { Line, ValueLine } from './Line';
import type { RowProps } from './props';

interface WithOthers {
  /** What stands in the whole form now. */
  valuesNow: () => any;
}

/** One of many, from a wheel. */
export function ChoiceRow({
  field,
  value,
  set,
  isFixed,
  valuesNow,
  ...look
}: RowProps<ChoiceField<any>> & WithOthers) {
  const { label, placeholder = isFixed ? '' : `请选择${label}` } = field;
  const options = optionsOf(byValues(field.options, valuesNow()));
  const chosen = optionWith(options, value);
  const line = (
    <ValueLine {...look} label={label} text={chosen?.label} placeholder={placeholder} hasArrow={!isFixed} />
  );
  if (isFixed) return line;
  return (
    <PickerField
      title={label}
      cols={1}
      data={options.map((option, at) => ({ value: at, label: option.label }))}
      value={chosen && [options.indexOf(chosen)]}
      onOk={([at]) => set(options[Number(at)]?.value)}
    >
      {line}
    </PickerField>
  );
}

/** A day or a time. */
export function DateRow({
  field,
  value,
  set,
  isFixed,
  valuesNow,
  ...look
}: RowProps<DateField<any>> & WithOthers) {
  const { label, placeholder = isFixed ? '' : `请选择${label}`, mode = 'date', minuteStep } = field;
  const line = (
    <ValueLine {...look} label={label} text={value} placeholder={placeholder} hasArrow={!isFixed} />
  );
  if (isFixed) return line;
  return (
    <DatePickerField
      mode={mode}
      title={label}
      minuteStep={minuteStep}
      limits={() => ({ minDate: field.minDate?.(valuesNow()), maxDate: field.maxDate?.(valuesNow()) })}
      value={dateIn(value)}
      onOk={(date) => set(dateWritten(date, mode, field.format))}
    >
      {line}
    </DatePickerField>
  );
}

const yesAndNo: readonly Option[] = [
  { value: true, label: '是' },
  { value: false, label: '否' },
];

/** One of a few, which all stand in the row. */
export function EitherRow({ field, value, set, isFixed, ...look }: RowProps<EitherField<any>>) {
  const { label, options = yesAndNo, canBeUndone } = field;
  const chosen = optionWith(options, value)?.value;
  return (
    <Line {...look} label={label}>
      <View role="radiogroup" aria-label={label} style={[styles.options, look.isRight && styles.right]}>
        {optionsOf(options).map((option) => {
          const isChosen = option.value === chosen;
          return (
            <TouchableOpacity
              key={`${option.value}`}
              role="radio"
              aria-checked={isChosen}
              disabled={isFixed}
              style={[styles.option, isChosen && styles.chosen]}
              onPress={() => set(isChosen && canBeUndone ? undefined : option.value)}
            >
              <Text style={[styles.name, isChosen && styles.chosenName]}>{option.label}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </Line>
  );
}

const { color } = appStyles;
const styles = StyleSheet.create({
  options: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  right: { justifyContent: 'flex-end' },
  option: {
    minWidth: 56,
    minHeight: 28,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.divider,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { borderColor: color.primary, backgroundColor: color.primary },
  name: { fontSize: 13, lineHeight: 18, color: color.textPrimary },
  chosenName: { color: color.textPureWhite },
});
