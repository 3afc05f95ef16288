import { Images } from '@app/components/images';
import { appStyles } from '@app/services/theme';
import dayjs from 'dayjs';
import { memo, useCallback, useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DatePickerField } from '../formRow/DatePickerField';
import { DividerLine } from '../formRow/DividerLine';
import { PickerField } from '../formRow/PickerField';
import { Image } from '../kit/Image';
import { Switch } from '../kit/Switch';
import { TextInputRow } from '../widgets/TextInputRow';
import { type DateField, type FormField, labelOf } from './fields';

interface FormRowsProps<V> {
  fields: readonly FormField<V>[];
  values: V;
  onChange: (key: Extract<keyof V, string>, value: any) => void;
}

/** The rows of a form from a table of its fields. A row is drawn again only when its own value has changed. */
export function FormRows<V extends object>({ fields, values, onChange }: FormRowsProps<V>) {
  const latest = useRef({ values, onChange });
  latest.current = { values, onChange };
  const change = useCallback((key: string, value: unknown) => latest.current.onChange(key as any, value), []);
  const valuesNow = useCallback(() => latest.current.values, []);
  return (
    <View style={{ backgroundColor: appStyles.color.container }}>
      {fields.map((field, at) =>
        field.isShown && !field.isShown(values) ? null : (
          <FormRow
            key={field.key}
            field={field as FormField<any>}
            value={values[field.key]}
            shown={
              field.kind === 'opened' && field.shown ? field.shown(values[field.key], values) : undefined
            }
            hasLine={at > 0}
            valuesNow={valuesNow}
            onChange={change}
          />
        ),
      )}
    </View>
  );
}

interface FormRowProps {
  field: FormField<any>;
  value: any;
  shown?: string;
  hasLine: boolean;
  valuesNow: () => any;
  onChange: (key: string, value: unknown) => void;
}

const FormRow = memo(function FormRow(props: FormRowProps) {
  return (
    <View style={styles.row}>
      {props.hasLine && <DividerLine />}
      <Row {...props} />
    </View>
  );
});

function Row({ field, value, shown, valuesNow, onChange }: FormRowProps) {
  const { key, label, required, isFixed } = field;
  const set = (next: unknown) => onChange(key, next);
  const line = (text: string | undefined, hasArrow = !isFixed) => (
    <ValueLine
      label={label}
      isRequired={!!required}
      text={text}
      placeholder={isFixed ? '' : (field.placeholder ?? `请选择${label}`)}
      hasArrow={hasArrow}
    />
  );
  switch (field.kind) {
    case 'choice': {
      const name = labelOf(field, value);
      if (isFixed) return line(name);
      const data = field.options.map((option) =>
        typeof option === 'string' ? { value: option, label: option } : option,
      );
      return (
        <PickerField
          data={data}
          cols={1}
          title={label}
          value={value === undefined || value === '' ? undefined : [value]}
          onOk={([chosen]) => set(chosen)}
        >
          {line(name)}
        </PickerField>
      );
    }
    case 'date':
      if (isFixed) return line(value);
      return (
        <DatePickerField
          mode={field.mode ?? 'date'}
          title={label}
          minuteStep={field.minuteStep}
          minDate={field.minDate?.(valuesNow())}
          maxDate={field.maxDate?.(valuesNow())}
          value={value ? dayjs(value.replaceAll('-', '/')).toDate() : undefined}
          onOk={(date) => set(dayjs(date).format(formatOf(field)))}
        >
          {line(value)}
        </DatePickerField>
      );
    case 'switch':
      return (
        <View style={styles.line}>
          <Label label={label} isRequired={!!required} />
          <View style={{ flex: 1 }} />
          <Switch
            label={label}
            value={!!value}
            disabled={isFixed}
            color={appStyles.color.primary}
            onValueChange={set}
          />
        </View>
      );
    case 'opened':
      return (
        <TouchableOpacity role="button" disabled={isFixed} onPress={() => field.open()}>
          {line(shown ?? (typeof value === 'string' ? value : undefined))}
        </TouchableOpacity>
      );
    default:
      return (
        <TextInputRow
          text={label}
          vereist={!!required}
          tooLong={label.length > 4}
          tooLoneText={label.length > 10}
          placeholder={field.placeholder ?? `请输入${label}`}
          defaultValue={value}
          propsChangePageRefresh
          maxLength={field.maxLength}
          keyboardType={field.keyboardType}
          multiline={field.kind === 'long'}
          disable={!isFixed}
          onChangeText={set}
        />
      );
  }
}

const formatOf = ({ format, mode = 'date' }: DateField<any>) =>
  format ??
  { date: 'YYYY-MM-DD', time: 'HH:mm', datetime: 'YYYY-MM-DD HH:mm', month: 'YYYY-MM', year: 'YYYY' }[mode];

function Label({ label, isRequired }: { label: string; isRequired: boolean }) {
  const { color } = appStyles;
  return (
    <Text style={[styles.label, label.length > 4 && styles.long, { color: color.textPrimary }]}>
      {label}
      {isRequired && <Text style={{ fontSize: 16, color: color.primary }}> *</Text>}
    </Text>
  );
}

interface ValueLineProps {
  label: string;
  isRequired: boolean;
  text?: string;
  placeholder: string;
  hasArrow: boolean;
}

function ValueLine({ label, isRequired, text, placeholder, hasArrow }: ValueLineProps) {
  const { color } = appStyles;
  return (
    <View style={styles.line}>
      <Label label={label} isRequired={isRequired} />
      <Text style={[styles.value, { color: text ? color.textPrimary : color.colorPlaceholder }]}>
        {text || placeholder}
      </Text>
      {hasArrow && <Image source={Images.ic_right_arrow.source} style={styles.arrow} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16 },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingVertical: 6 },
  label: { width: 75, marginRight: 20, fontSize: 14, lineHeight: 20 },
  long: { width: 120 },
  value: { flex: 1, fontSize: 14, lineHeight: 20 },
  arrow: { width: 17, height: 17, resizeMode: 'contain' },
});
