import { byValues, type FormField, isTyped } from './fields';

export interface Problem {
  text: string;
  /** The row that it is about: `name`, or `documents.0.name` within an item. */
  at: string;
}

const isEmpty = (value: unknown, keepsBlanks = false) =>
  value === undefined ||
  value === null ||
  (typeof value === 'string' && !(keepsBlanks ? value : value.trim())) ||
  (Array.isArray(value) && !value.length);

const trimmedValue = (value: unknown) => (typeof value === 'string' ? value.trim() : value);

/** What keeps the form from being sent: the first row without a value that is needed, or with one that will not do. */
export function firstProblem<V>(fields: readonly FormField<V>[], values: V): Problem | undefined {
  for (const field of fields) {
    if (field.isShown && !field.isShown(values)) continue;
    const problem = problemIn(field, values);
    if (problem) return problem;
  }
  return undefined;
}

function problemIn<V>(field: FormField<V>, values: V): Problem | undefined {
  const { key: at, label, check } = field;
  if (field.kind === 'shown') return undefined;
  const value = values[field.key];
  const keepsBlanks = 'keepsBlanks' in field && field.keepsBlanks;
  if (isEmpty(value, keepsBlanks)) {
    const required = byValues(field.required, values);
    if (!required) return undefined;
    if (typeof required === 'string') return { text: required, at };
    return { text: `${isTyped(field) ? '请输入' : '请选择'}${label}`, at };
  }
  const text = check?.(keepsBlanks ? value : trimmedValue(value), values);
  if (text) return { text, at };
  if (field.kind !== 'items') return undefined;
  for (const [place, item] of (value as readonly object[]).entries()) {
    const problem = firstProblem(field.rows(place), item);
    if (problem) return { ...problem, at: `${at}.${place}.${problem.at}` };
  }
  return undefined;
}

export const problemOf = <V>(fields: readonly FormField<V>[], values: V) =>
  firstProblem(fields, values)?.text;

/** The form as it is sent: what was typed, without blanks around it. */
export function trimmed<V extends object>(fields: readonly FormField<V>[], values: V): V {
  const sent = { ...values } as Record<string, unknown>;
  for (const { key, kind = 'text', ...field } of fields) {
    const value = sent[key];
    const isKept = 'keepsBlanks' in field && field.keepsBlanks;
    if ((kind === 'text' || kind === 'long') && !isKept) sent[key] = trimmedValue(value);
    if ('rows' in field && Array.isArray(value))
      sent[key] = value.map((item, at) => trimmed(field.rows(at), item));
  }
  return sent as V;
}
