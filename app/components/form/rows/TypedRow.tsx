import { Images } from '@app/components/images';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { AutoGrowTextInput } from '../../kit/AutoGrowTextInput';
import { Image } from '../../kit/Image';
import { points, web } from '../../kit/web';
import type { LongField, NumberField, TextField } from '../fields';
import { Line, underLabel } from './Line';
import { LongText } from './LongText';
import type { RowProps } from './props';

const closeKeyboard = () => host.Keyboard.dismiss();

/** The field of the row below. */
function goOn({ nativeEvent }: { nativeEvent: object }) {
  const { target } = nativeEvent as { target: HTMLElement };
  const next = target.closest('[id]')?.nextElementSibling?.querySelector<HTMLElement>('input, textarea');
  if (next) next.focus();
  else closeKeyboard();
}

/** The buttons that give another text. */
function Picks({ field, set }: Pick<RowProps<TextField<any> | LongField<any>>, 'field' | 'set'>) {
  const { label, pick = [] } = field;
  return [pick].flat().map(({ icon = Images.ic_right_arrow.source, name = `选择${label}`, open }, at) => (
    <TouchableOpacity
      key={name}
      role="button"
      aria-label={name}
      hitSlop={12}
      style={at ? styles.nextPick : styles.pick}
      onPress={() => open(set)}
    >
      <Image source={icon} style={styles.icon} />
    </TouchableOpacity>
  ));
}

/** One line of text. */
export function TextRow({ field, value, set, isFixed, ...look }: RowProps<TextField<any>>) {
  const { label, placeholder = isFixed ? '' : `请输入${label}`, unit } = field;
  return (
    <Line {...look} label={label}>
      <TextInput
        aria-label={label}
        value={value === undefined || value === null ? '' : String(value)}
        placeholder={placeholder}
        placeholderTextColor={color.colorPlaceholder}
        maxLength={field.maxLength}
        keyboardType={field.keyboardType}
        returnKeyType={field.leadsOn ? 'next' : 'done'}
        editable={!isFixed}
        onChangeText={set}
        onFocus={field.onFocus}
        onBlur={field.onBlur}
        onSubmitEditing={field.leadsOn ? goOn : closeKeyboard}
        style={[
          styles.input,
          !!unit && styles.beforeUnit,
          look.isStacked && underLabel(value),
          look.isRight && styles.right,
        ]}
      />
      {unit && (
        <Text numberOfLines={1} style={[styles.unit, styles.short]}>
          {unit}
        </Text>
      )}
      {!isFixed && <Picks field={field} set={set} />}
    </Line>
  );
}

/** A text that may have several lines, beside its label or under it. */
export function LongRow({ field, value, set, isFixed, ...look }: RowProps<LongField<any>>) {
  const { label, placeholder = isFixed ? '' : `请输入${label}`, maxLength } = field;
  const { isCounted, isWide, hasNoLabel, minHeight, isOneParagraph: blurOnSubmit } = field;
  const input = { value: String(value ?? ''), placeholder, maxLength, blurOnSubmit, onChangeText: set };
  const long = { ...look, ...input, label, isCounted, isFixed, minHeight };
  if (isCounted && look.labelWidth)
    return (
      <Line {...look} label={label} style={styles.top}>
        <LongText {...long} hasNoLabel blockStyle={styles.beside} />
      </Line>
    );
  if (isCounted || isWide || hasNoLabel) return <LongText {...long} hasNoLabel={hasNoLabel} />;
  return (
    <Line {...look} label={label}>
      <AutoGrowTextInput
        {...input}
        aria-label={label}
        keyboardType={field.keyboardType}
        editable={!isFixed}
        onFocus={field.onFocus}
        onBlur={field.onBlur}
        style={[styles.input, look.isStacked && underLabel(value), look.isRight && styles.right]}
      />
      {!isFixed && <Picks field={field} set={set} />}
    </Line>
  );
}

/** A number to type, or to step through. */
export function NumberRow({ field, value, set, isFixed, ...look }: RowProps<NumberField<any>>) {
  const { label, step, min = 0, max = Number.POSITIVE_INFINITY, decimals = 0, unit } = field;
  /** What is typed right now, such as "1.", which is no number of its own. */
  const [typed, setTyped] = useState<string>();
  const now = value === undefined || value === null || value === '' ? undefined : Number(value);
  const pattern = new RegExp(`^${min < 0 ? '-?' : ''}\\d*${decimals ? `(\\.\\d{0,${decimals}})?` : ''}$`);
  /** It cannot have a sign or a point, and is nothing with one: without them "-3" and "1.5" would be 3 and 15. */
  const mistaken = decimals ? /^-\d*$/ : /^-?\d*\.?\d*$/;
  const type = (text: string) => {
    const isNumber = pattern.test(text);
    if (!isNumber && !mistaken.test(text)) return;
    const number = isNumber ? Number.parseFloat(text) : Number.NaN;
    setTyped(number > max ? undefined : text);
    set(Number.isNaN(number) ? undefined : Math.min(number, max));
  };
  const settle = () => {
    setTyped(undefined);
    // A number to step through has one at least, once somebody was there.
    if (now === undefined ? step : now < min) set(min);
  };
  const stepTo = (next: number) => {
    setTyped(undefined);
    // Sums of fractions are not what they seem.
    set(Number(Math.min(max, Math.max(min, next)).toFixed(decimals)));
  };
  const button = (sign: string, name: string, next: number, isOver: boolean) => (
    <TouchableOpacity
      role="button"
      aria-label={`${name}${label}`}
      disabled={isOver}
      hitSlop={8}
      style={[styles.step, isOver && styles.over]}
      onPress={() => stepTo(next)}
    >
      <Text style={styles.sign}>{sign}</Text>
    </TouchableOpacity>
  );
  const hasSteps = !!step && !isFixed;
  return (
    <Line {...look} label={label}>
      {hasSteps && look.isRight && <View style={styles.room} />}
      {hasSteps && button('−', '减少', (now ?? min) - step, (now ?? min) <= min)}
      <TextInput
        aria-label={label}
        value={typed ?? (now === undefined ? '' : String(now))}
        placeholder={field.placeholder ?? (isFixed ? '' : hasSteps ? '0' : `请输入${label}`)}
        placeholderTextColor={color.colorPlaceholder}
        keyboardType={decimals ? 'decimal-pad' : 'number-pad'}
        returnKeyType="done"
        editable={!isFixed}
        onChangeText={type}
        onBlur={settle}
        onSubmitEditing={closeKeyboard}
        style={hasSteps ? styles.number : [styles.input, look.isRight && styles.right]}
      />
      {hasSteps && button('+', '增加', now === undefined ? min || step : now + step, (now ?? min) >= max)}
      {unit && <Text style={styles.unit}>{unit}</Text>}
    </Line>
  );
}

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  right: { textAlign: 'right' },
  unit: { marginLeft: 8, fontSize: 14, color: color.textSecondary },
  /** A long unit leaves room to type. */
  beforeUnit: web({ minWidth: points(80) }),
  short: { flexShrink: 1 },
  top: { alignSelf: 'flex-start' },
  beside: { flex: 1, paddingHorizontal: 0, paddingVertical: 0 },
  pick: { marginLeft: 8 },
  nextPick: { marginLeft: 24 },
  icon: { width: 18, height: 18, resizeMode: 'contain' },
  room: { flex: 1 },
  number: { width: 52, fontSize: 14, lineHeight: 20, textAlign: 'center', color: color.textPrimary },
  step: {
    width: 28,
    height: 28,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: color.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
  over: { opacity: 0.3 },
  sign: { fontSize: 16, lineHeight: 20, color: color.primary },
});
