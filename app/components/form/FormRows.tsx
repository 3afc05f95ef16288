import { color } from '@app/services/theme';
import { memo, useCallback, useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DividerLine } from '../formRow/DividerLine';
import { Switch } from '../kit/Switch';
import { byValues, type FormField } from './fields';
import { PeopleRow } from './people/PeopleRow';
import { ChoiceRow, DateRow, EitherRow, isFramed, SeveralRow } from './rows/ChosenRow';
import { ItemsRow } from './rows/ItemsRow';
import { Label, Line, labelColumn, ValueLine } from './rows/Line';
import { PicturesRow } from './rows/PicturesRow';
import type { FormLook } from './rows/props';
import { LongRow, NumberRow, TextRow } from './rows/TypedRow';
import { WrongMark } from './WrongMark';

interface FormRowsProps<V> extends FormLook {
  /** Made once, or again when the page knows something new: a row is drawn anew when its field is another one. */
  fields: readonly FormField<V>[];
  values: V;
  onChange: (key: Extract<keyof V, string>, value: any) => void;
  /** The row that keeps the form from being sent, as `firstProblem` names it. */
  wrong?: string;
  /** Stands before the names of the rows, in a form within a form. */
  path?: string;
}

interface Group<V> {
  /** Stays the same when others come or go. */
  key: number;
  heading?: string;
  fields: FormField<V>[];
}

/** Rows that stand together. Things with rows of their own make groups themselves. */
function groupsOf<V>(fields: readonly FormField<V>[], values: V) {
  const groups: Group<V>[] = [{ key: 0, fields: [] }];
  let wasItems = false;
  for (const field of fields) {
    const { group, kind } = field;
    if (group || kind === 'items' || wasItems)
      groups.push({ key: groups.length, heading: typeof group === 'string' ? group : undefined, fields: [] });
    wasItems = kind === 'items';
    if (!field.isShown || field.isShown(values)) groups.at(-1)!.fields.push(field);
  }
  return groups.filter((group) => group.fields.length);
}

const notBeside: readonly FormField<any>['kind'][] = ['switch', 'several', 'pictures', 'items', 'own'];

/** The value of such a row begins where its label ends. */
function isBeside(field: FormField<any>) {
  if (field.kind === 'long') return !field.isCounted && !field.isWide && !field.hasNoLabel;
  if (field.kind === 'either') return Array.isArray(field.options) && !isFramed(field.options);
  if (field.kind === 'people') return !!field.isOne;
  return !notBeside.includes(field.kind);
}

/** Where a short label stands among longer ones, all values begin behind the longest. */
function columnOf(fields: readonly FormField<any>[]) {
  const widths = fields.filter(isBeside).map(({ label }) => labelColumn(label));
  const widest = Math.max(...widths);
  return widths.some((width) => width < widest) ? widest : undefined;
}

/** The rows of a form from a table of its fields. A row is drawn again only when something in it has changed. */
export function FormRows<V extends object>(props: FormRowsProps<V>) {
  const { fields, values, onChange, isRight, color: star, labelWidth, isStacked, hasBars, wrong } = props;
  const { path = '' } = props;
  const latest = useRef({ values, onChange });
  latest.current = { values, onChange };
  const change = useCallback((key: string, value: unknown) => latest.current.onChange(key as any, value), []);
  const valuesNow = useCallback(() => latest.current.values, []);
  const groups = groupsOf(fields, values).map((group) => ({
    ...group,
    column: isRight || isStacked ? undefined : columnOf(group.fields),
  }));
  return (
    <View>
      {groups.map((group, place, { length }) => (
        <View
          key={group.key}
          style={[
            { zIndex: length - place },
            place > 0 && (hasBars || !group.heading) && group.fields[0].kind !== 'items' && styles.apart,
          ]}
        >
          {group.heading && !hasBars && <Text style={styles.heading}>{group.heading}</Text>}
          <View style={group.fields[0].kind !== 'items' && styles.group}>
            {group.heading && hasBars && (
              <View style={styles.barred}>
                <View style={styles.bar} />
                <Label isRight label={group.heading} isRequired={speaksFor(group, values)} color={star} />
              </View>
            )}
            {group.fields.map((field, at) => (
              <FieldRow
                key={field.key}
                field={field as FormField<any>}
                value={valueIn(field, values)}
                shown={shownIn(field, values)}
                all={field.kind === 'own' ? values : undefined}
                isRequired={!!byValues(field.required, values)}
                isFixed={!!byValues(field.isFixed, values)}
                isRight={isRight}
                color={star}
                labelWidth={labelWidth ?? (isBeside(field) ? group.column : undefined)}
                isStacked={isStacked}
                hasLine={at > 0}
                above={group.fields.length - at}
                id={path + field.key}
                wrong={wrong === field.key || wrong?.startsWith(`${field.key}.`) ? wrong : undefined}
                valuesNow={valuesNow}
                onChange={change}
              />
            ))}
          </View>
        </View>
      ))}
    </View>
  );
}

/** A heading has the star of a first row that leaves its label to it. */
function speaksFor<V>({ fields: [first] }: Group<V>, values: V) {
  return 'hasNoLabel' in first && !!first.hasNoLabel && !!byValues(first.required, values);
}

const valueIn = <V,>(field: FormField<V>, values: V) =>
  field.kind === 'shown' ? field.text : values[field.key];

/** What a row shows of the others: it is drawn again when that changes. */
function shownIn<V>(field: FormField<V>, values: V): string | undefined {
  const value = valueIn(field, values);
  if (field.kind === 'opened') return field.shown?.(value, values);
  if (field.kind !== 'choice' && field.kind !== 'either') return undefined;
  const { stored, options } = field;
  return JSON.stringify([stored?.(values), typeof options === 'function' && options(values)]);
}

interface FieldRowProps extends FormLook {
  field: FormField<any>;
  value: any;
  shown?: string;
  /** What a row draws that is the form's own may depend on any of them. */
  all?: object;
  isRequired: boolean;
  isFixed: boolean;
  hasLine: boolean;
  /** A list that opens in a row lies over the next ones. */
  above: number;
  id: string;
  wrong?: string;
  valuesNow: () => any;
  onChange: (key: string, value: unknown) => void;
}

const FieldRow = memo(function FieldRow(props: FieldRowProps) {
  const { field, id, wrong, hasLine, above } = props;
  const isWrong = wrong === field.key;
  return (
    <View id={id} aria-invalid={isWrong || undefined} style={{ zIndex: above }}>
      {hasLine && <DividerLine style={styles.line} />}
      <Kind {...props} />
      {field.note && <Text style={styles.note}>{field.note}</Text>}
      {isWrong && <WrongMark />}
    </View>
  );
});

function Kind({ field, value, shown, valuesNow, onChange, wrong, ...look }: FieldRowProps) {
  const { key, label } = field;
  const { isRequired, isFixed, isRight, color, labelWidth, isStacked } = look;
  const set = useCallback((next: unknown) => onChange(key, next), [key, onChange]);
  const row = { value, set, isRequired, isFixed, isRight, color, labelWidth, isStacked };
  switch (field.kind) {
    case 'long':
      return <LongRow {...row} field={field} />;
    case 'number':
      return <NumberRow {...row} field={field} />;
    case 'choice':
      return <ChoiceRow {...row} field={field} valuesNow={valuesNow} />;
    case 'several':
      return <SeveralRow {...row} field={field} />;
    case 'shown':
      return (
        <ValueLine
          {...{ label, isRequired, isRight, color, labelWidth, isStacked }}
          text={field.text}
          placeholder=""
        />
      );
    case 'either':
      return <EitherRow {...row} field={field} valuesNow={valuesNow} />;
    case 'date':
      return <DateRow {...row} field={field} valuesNow={valuesNow} />;
    case 'switch':
      return (
        <Line label={label} isRequired={isRequired} color={color} isRight>
          <View style={styles.room} />
          <Switch label={label} value={!!value} disabled={isFixed} onValueChange={set} />
        </Line>
      );
    case 'people':
      return <PeopleRow {...row} field={field} />;
    case 'pictures':
      return <PicturesRow {...row} field={field} />;
    case 'items':
      return <ItemsRow {...row} field={field} valuesNow={valuesNow} wrong={wrong?.slice(key.length + 1)} />;
    case 'opened':
      return (
        <TouchableOpacity role="button" disabled={isFixed} onPress={() => field.open(set, valuesNow())}>
          <ValueLine
            {...{ label, isRequired, isRight, color, labelWidth, isStacked }}
            text={shown ?? (typeof value === 'string' ? value : undefined)}
            placeholder={isFixed ? '' : (field.placeholder ?? `请选择${label}`)}
            hasArrow={!isFixed}
          />
        </TouchableOpacity>
      );
    case 'own':
      return field.draw(value, set, valuesNow());
    default:
      return <TextRow {...row} field={field} />;
  }
}

const styles = StyleSheet.create({
  group: { backgroundColor: color.container },
  apart: { marginTop: 10 },
  heading: {
    paddingHorizontal: 16,
    paddingTop: 14,
    paddingBottom: 6,
    fontSize: 12,
    color: color.textSecondary,
  },
  barred: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  bar: { width: 3, height: 14, marginRight: 8, borderRadius: 2, backgroundColor: color.primary },
  line: { marginHorizontal: 16 },
  room: { flex: 1 },
  note: {
    paddingHorizontal: 16,
    paddingBottom: 10,
    fontSize: 12,
    lineHeight: 18,
    color: color.textSecondary,
  },
});
