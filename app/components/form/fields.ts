import type { KeyboardTypeOptions } from 'react-native';
import type { DateMode } from '../kit/dateColumns';

interface FieldBase<V> {
  key: Extract<keyof V, string>;
  label: string;
  /** A star behind the label, and the form is not sent without it. A text is what the user is told then. */
  required?: boolean | string;
  placeholder?: string;
  /** Shown, and not to be changed. */
  isFixed?: boolean;
  /** Whether the row is there at all, and is asked for, by what stands in the others. */
  isShown?: (values: V) => boolean;
  /** What is wrong with a value that is there; nothing when it will do. */
  check?: (value: any, values: V) => string | undefined;
}

export interface TextField<V> extends FieldBase<V> {
  /** One line, or as high as its text. */
  kind?: 'text' | 'long';
  keyboardType?: KeyboardTypeOptions;
  maxLength?: number;
}

export interface ChoiceField<V> extends FieldBase<V> {
  kind: 'choice';
  /** The stored value and its name; a plain text is both. */
  options: readonly (string | { value: string | number; label: string })[];
}

export interface DateField<V> extends FieldBase<V> {
  kind: 'date';
  /** A day when absent. */
  mode?: DateMode;
  /** How the value is written; dayjs reads it back. */
  format?: string;
  minuteStep?: number;
  minDate?: (values: V) => Date | undefined;
  maxDate?: (values: V) => Date | undefined;
}

export interface SwitchField<V> extends FieldBase<V> {
  kind: 'switch';
}

/** Filled by a page or a layer that a tap opens. */
export interface OpenedField<V> extends FieldBase<V> {
  kind: 'opened';
  /** What stands in the row. */
  shown?: (value: any, values: V) => string | undefined;
  open: () => void;
}

export type FormField<V> = TextField<V> | ChoiceField<V> | DateField<V> | SwitchField<V> | OpenedField<V>;

const isEmpty = (value: unknown) =>
  value === undefined ||
  value === null ||
  (typeof value === 'string' && !value.trim()) ||
  (Array.isArray(value) && !value.length);

/** What keeps the form from being sent: the first required field without a value, or with one that will not do. */
export function problemOf<V>(fields: readonly FormField<V>[], values: V): string | undefined {
  for (const field of fields) {
    if (field.isShown && !field.isShown(values)) continue;
    const value = values[field.key];
    if (isEmpty(value)) {
      if (typeof field.required === 'string') return field.required;
      if (field.required) return `${isTyped(field) ? '请输入' : '请选择'}${field.label}`;
    } else {
      const problem = field.check?.(value, values);
      if (problem) return problem;
    }
  }
  return undefined;
}

export const isTyped = <V>({ kind = 'text' }: FormField<V>) => kind === 'text' || kind === 'long';

export const labelOf = <V>({ options }: ChoiceField<V>, value: unknown) => {
  const found = options.find((option) => (typeof option === 'string' ? option : option.value) === value);
  return typeof found === 'object' ? found.label : found;
};
