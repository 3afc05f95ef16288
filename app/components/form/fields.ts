import type { ReactNode } from 'react';
import type { ImageSourcePropType, KeyboardTypeOptions } from 'react-native';
import type { DateMode } from '../kit/dateColumns';

/** The same for every form, or by what stands in the others. */
type ByValues<V, T> = T | ((values: V) => T);

export const byValues = <V, T>(rule: ByValues<V, T>, values: V): T =>
  typeof rule === 'function' ? (rule as (values: V) => T)(values) : rule;

interface FieldBase<V> {
  key: Extract<keyof V, string>;
  label: string;
  /** A star behind the label, and the form is not sent without it. A text is what the user is told then. */
  required?: ByValues<V, boolean | string | undefined>;
  placeholder?: string;
  /** Shown, and not to be changed. */
  isFixed?: ByValues<V, boolean | undefined>;
  /** Whether the row is there at all, and is asked for. */
  isShown?: (values: V) => boolean;
  /** What is wrong with a value that is there; nothing when it will do. Texts come without blanks around them. */
  check?: (value: any, values: V) => string | undefined;
  /** In small letters under the row. */
  note?: string;
  /** Begins a new group of rows, with a heading or without one. */
  group?: true | string;
}

interface TypedBase<V> extends FieldBase<V> {
  maxLength?: number;
  keyboardType?: KeyboardTypeOptions;
  /** Sent as it was typed; blanks alone are a text, too. */
  keepsBlanks?: boolean;
  /** A button beside the field, which gives another text; or several. */
  pick?: TextPick | readonly TextPick[];
  onFocus?: () => void;
  /** The user has gone on to something else. */
  onBlur?: () => void;
}

interface TextPick {
  icon?: ImageSourcePropType;
  /** For those who cannot see the icon; 选择 with the row's label when absent. */
  name?: string;
  open: (set: (text: string) => void) => void;
}

export interface TextField<V> extends TypedBase<V> {
  kind?: 'text';
  /** Behind what is typed, such as 元. */
  unit?: string;
  /** The return key goes on to the next row. */
  leadsOn?: boolean;
}

/** As high as its text. */
export interface LongField<V> extends TypedBase<V> {
  kind: 'long';
  /** Under the label, as wide as the form, with how much of it there is; beside labels of one width. */
  isCounted?: boolean;
  /** The same without the count. */
  isWide?: boolean;
  /** The placeholder says what is written here. */
  hasNoLabel?: boolean;
  /** Of the field under its label. */
  minHeight?: number;
  /** The return key ends the input. */
  isOneParagraph?: boolean;
}

export interface NumberField<V> extends FieldBase<V> {
  kind: 'number';
  /** Buttons for less and for more. */
  step?: number;
  /** 0 unless stated. */
  min?: number;
  max?: number;
  decimals?: number;
  unit?: string;
}

/** The stored value and its name; a plain text is both. */
export type Option = string | { value: string | number | boolean; label: string };

interface ChosenBase<V> extends FieldBase<V> {
  /** What the record itself calls the stored value, where that is a code: it is shown though it is not offered. */
  stored?: (values: V) => string | undefined;
}

/** One of many, from a picker. */
export interface ChoiceField<V> extends ChosenBase<V> {
  kind: 'choice';
  options: ByValues<V, readonly Option[]>;
  /** Over the wheel, in place of the label. */
  title?: string;
  /** There are no options, such as after a failed question: a tap asks for them in place of opening an empty wheel. */
  missing?: () => void;
}

/** Any of some, which stand below the label. */
export interface SeveralField<V> extends FieldBase<V> {
  kind: 'several';
  options: readonly Option[];
}

/** One of a few, which all stand in the row: 是 (true) and 否 (false) unless stated. */
export interface EitherField<V> extends ChosenBase<V> {
  kind: 'either';
  options?: readonly Option[];
  /** A tap on the chosen one takes it back. */
  canBeUndone?: boolean;
}

export interface DateField<V> extends FieldBase<V> {
  kind: 'date';
  /** A day when absent. */
  mode?: DateMode;
  /** Over the wheels, in place of the label. */
  title?: string;
  /** How the value is written. */
  format?: string;
  minuteStep?: number;
  /** Read when the picker opens. */
  minDate?: (values: V) => Date | undefined;
  maxDate?: (values: V) => Date | undefined;
  /** Where it opens without a value; now, when absent. */
  opensAt?: () => Date;
}

interface SwitchField<V> extends FieldBase<V> {
  kind: 'switch';
}

/** Colleagues. A tap on a name takes that person out, after a question unless stated. */
export interface PeopleField<V> extends FieldBase<V> {
  kind: 'people';
  /** The value is this person, no list. */
  isOne?: boolean;
  most?: number;
  withoutOwn?: boolean;
  /** In small letters behind the label. */
  hint?: string;
  /** How many there are, at the end of the label's row. */
  isCounted?: boolean;
  removesAtOnce?: boolean;
  /** In each name, to say that a tap takes it out. */
  mark?: ImageSourcePropType;
  /** Who can't be taken out by a tap. */
  stays?: (person: any) => boolean;
  /** They are those that something is shared with. */
  isShared?: boolean;
  /** Organisations can be chosen, too. */
  hasOrganizations?: boolean;
  /** Shows so many lines of names, and a button that opens the others. */
  short?: { lines: number; more: () => void };
  /** What the form keeps of a chosen person; with `id` or `code`, and a name. */
  keep?: (person: any) => any;
  /** Another way to choose than the phone's picker. */
  pick?: (now: any, set: (people: any) => void) => void;
}

/** Their paths on the phone, or addresses of what the server has already: `uploaded` sends the former. */
export interface PicturesField<V> extends FieldBase<V> {
  kind: 'pictures';
  most: number;
  /** The heading of its group says what they are. */
  hasNoLabel?: boolean;
  /** Over each of them, by its place: such as how far its upload is. */
  marks?: readonly (string | undefined)[];
  /** Those that the server gives as Base64 text, by the names that stand for them in the value. */
  codes?: Readonly<Record<string, string>>;
}

/** Filled by a page or a layer that a tap opens. */
interface OpenedField<V> extends FieldBase<V> {
  kind: 'opened';
  /** What stands in the row; absent: the value, if it is a text. */
  shown?: (value: any, values: V) => string | undefined;
  open: (set: (value: any) => void, values: V) => void;
}

/** Several things of one kind, each with rows of its own. */
export interface ItemsField<V> extends FieldBase<V> {
  kind: 'items';
  /** Of one thing; read once for each place. */
  rows: (at: number) => readonly FormField<any>[];
  /** 附件1 and so on unless stated. */
  title?: (at: number) => string;
  newItem: () => object;
  /** 添加附件 and so on unless stated. */
  addText?: string;
  most?: number;
  /** So many can't be taken out: one unless stated. */
  least?: number;
}

/** What is known and only read; it is no value of the form. */
export interface ShownField extends Omit<FieldBase<any>, 'key'> {
  key: string;
  kind: 'shown';
  text?: string;
}

/** Whatever no other row draws, in the row's frame from edge to edge. */
interface OwnField<V> extends FieldBase<V> {
  kind: 'own';
  draw: (value: any, set: (value: any) => void, values: V) => ReactNode;
}

export type FormField<V> =
  | TextField<V>
  | LongField<V>
  | NumberField<V>
  | ChoiceField<V>
  | SeveralField<V>
  | EitherField<V>
  | DateField<V>
  | SwitchField<V>
  | PeopleField<V>
  | PicturesField<V>
  | OpenedField<V>
  | ItemsField<V>
  | ShownField
  | OwnField<V>;

export const isTyped = <V>({ kind = 'text' }: FormField<V>) =>
  kind === 'text' || kind === 'long' || kind === 'number';

export const optionsOf = (options: readonly Option[]) =>
  options.map((option) => (typeof option === 'string' ? { value: option, label: option } : option));

/** Servers send numbers as texts, and the other way round. */
export const optionWith = (options: readonly Option[], value: unknown) =>
  value === undefined || value === null
    ? undefined
    : optionsOf(options).find((option) => String(option.value) === String(value));

/**
 * The chosen one. What is stored goes back with the form, so it counts although it is not, not yet or no longer among
 * those that are offered.
 */
export function chosenOf<V>(
  { stored }: ChosenBase<V>,
  options: readonly Option[],
  value: any,
  values: V,
): Exclude<Option, string> | undefined {
  const offered = optionWith(options, value);
  if (offered || value === undefined || value === null || value === '') return offered;
  const isPlain = options.every((option) => typeof option === 'string');
  const label = stored ? stored(values) : isPlain ? String(value) : undefined;
  return label ? { value, label } : undefined;
}
