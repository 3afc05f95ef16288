import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DatePickerField } from '../../formRow/DatePickerField';
import { PickerField } from '../../formRow/PickerField';
import { dateIn, dateWritten } from '../dates';
import {
  byValues,
  type ChoiceField,
  chosenOf,
  type DateField,
  type EitherField,
  type Option,
  optionsOf,
  optionWith,
  type SeveralField,
} from '../fields';
import { Label, type LabelProps, Line, ValueLine } from './Line';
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
  const { label, placeholder = isFixed ? '' : `请选择${label}`, title = label } = field;
  const offered = byValues(field.options, valuesNow());
  const chosen = chosenOf(field, offered, value, valuesNow());
  /** Choices that arrive while the wheel is open don't turn it. */
  const [atOpening, setAtOpening] = useState<readonly Option[]>();
  const options = optionsOf(atOpening?.length ? atOpening : offered);
  const line = (
    <ValueLine {...look} label={label} text={chosen?.label} placeholder={placeholder} hasArrow={!isFixed} />
  );
  if (isFixed) return line;
  if (!offered.length && field.missing) {
    return (
      <TouchableOpacity role="button" onPress={field.missing}>
        {line}
      </TouchableOpacity>
    );
  }
  return (
    <PickerField
      title={title}
      cols={1}
      data={options.map((option, at) => ({ value: at, label: option.label }))}
      value={[options.indexOf(optionWith(options, value)!)]}
      onOpen={() => setAtOpening(offered)}
      onClose={() => setAtOpening(undefined)}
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
  const { label, placeholder = isFixed ? '' : `请选择${label}`, title = label } = field;
  const { mode = 'date', minuteStep } = field;
  const line = (
    <ValueLine {...look} label={label} text={value} placeholder={placeholder} hasArrow={!isFixed} />
  );
  if (isFixed) return line;
  return (
    <DatePickerField
      mode={mode}
      title={title}
      minuteStep={minuteStep}
      limits={() => ({
        minDate: field.minDate?.(valuesNow()),
        maxDate: field.maxDate?.(valuesNow()),
        value: dateIn(value) ?? field.opensAt?.(),
      })}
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

/** So many stand in one frame. */
const FEW = 3;

/** So few stand in one frame at the right edge. */
export const isFramed = (options: readonly unknown[]) => options.length <= FEW;

/** One of a few, which all stand in the row. */
export function EitherRow({
  field,
  value,
  set,
  isFixed,
  valuesNow = () => undefined,
  ...look
}: RowProps<EitherField<any>> & Partial<WithOthers> & Pick<LabelProps, 'style'>) {
  const { label, options = yesAndNo, canBeUndone } = field;
  const offered = optionsOf(options);
  const chosen = chosenOf(field, options, value, valuesNow());
  const isOffered = !chosen || !!optionWith(offered, value);
  const all = isOffered ? offered : [...offered, chosen];
  const at = all.findIndex((option) => option.value === chosen?.value);
  const isFew = isFramed(all);
  return (
    <Line {...look} label={label} isRight={isFew}>
      {isFew && <View style={styles.room} />}
      <View role="radiogroup" aria-label={label} style={isFew ? styles.frame : styles.chips}>
        {all.map((option, place) => {
          const isChosen = place === at;
          const isApart = isFew && place > 0 && !isChosen && place - 1 !== at;
          return (
            <TouchableOpacity
              key={`${option.value}`}
              role="radio"
              aria-checked={isChosen}
              disabled={isFixed}
              style={[isFew ? styles.part : styles.chip, isApart && styles.apart, isChosen && styles.chosen]}
              onPress={() => {
                if (!isChosen) set(option.value);
                else if (canBeUndone) set(undefined);
              }}
            >
              <Text style={[styles.name, isChosen && styles.chosenName]}>{option.label}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </Line>
  );
}

/** Any of some, below the label. */
export function SeveralRow({ field, value, set, isFixed, ...look }: RowProps<SeveralField<any>>) {
  const chosen: readonly unknown[] = value ?? [];
  return (
    <View style={styles.several}>
      <Label {...look} label={field.label} isRight />
      <View role="group" aria-label={field.label} style={styles.chips}>
        {optionsOf(field.options).map((option) => {
          const isOn = chosen.some((each) => String(each) === String(option.value));
          return (
            <TouchableOpacity
              key={`${option.value}`}
              role="button"
              aria-pressed={isOn}
              disabled={isFixed}
              style={[styles.chip, isOn && styles.chosen]}
              onPress={() =>
                set(
                  isOn
                    ? chosen.filter((each) => String(each) !== String(option.value))
                    : [...chosen, option.value],
                )
              }
            >
              <Text numberOfLines={1} style={[styles.name, isOn && styles.chosenName]}>
                {option.label}
              </Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1 },
  frame: {
    flexDirection: 'row',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.primary,
    overflow: 'hidden',
  },
  part: {
    minWidth: 64,
    minHeight: 28,
    paddingHorizontal: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
  apart: { borderLeftWidth: 1, borderColor: color.primary },
  several: { paddingHorizontal: 16, paddingVertical: 12, gap: 10 },
  chips: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    maxWidth: '100%',
    minHeight: 30,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.primary,
    justifyContent: 'center',
  },
  chosen: { backgroundColor: color.primary },
  name: { fontSize: 13, lineHeight: 18, color: color.primary },
  chosenName: { color: color.textPureWhite },
});
