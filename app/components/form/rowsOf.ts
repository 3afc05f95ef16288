import type { FormField, ShownField } from './fields';

type Kind = Exclude<FormField<any>['kind'], undefined>;
type Of<F, K extends Kind> = F extends { kind?: infer Own } ? (K extends Own ? F : never) : never;
type More<V, K extends Kind> = Omit<Of<FormField<V>, K>, 'key' | 'label' | 'kind'>;

/** The kinds of rows for one form, so that a row is a line: `text('taxpayerId', '税号', { required: true })`. */
export function rowsOf<V>() {
  type Key = Extract<keyof V, string>;
  const row =
    <K extends Kind>(kind: K) =>
    (key: Key, label: string, ...[more]: {} extends More<V, K> ? [More<V, K>?] : [More<V, K>]) =>
      ({ key, label, kind, ...more }) as unknown as FormField<V>;
  return {
    text: row('text'),
    long: row('long'),
    number: row('number'),
    choice: row('choice'),
    either: row('either'),
    date: row('date'),
    toggle: row('switch'),
    people: row('people'),
    pictures: row('pictures'),
    several: row('several'),
    opened: row('opened'),
    /** What is known and only read. */
    shown: (label: string, text?: string, more: Partial<ShownField> = {}): FormField<V> => ({
      key: `shown ${label}`,
      label,
      kind: 'shown',
      text,
      ...more,
    }),
    items: row('items'),
    own: row('own'),
  };
}
