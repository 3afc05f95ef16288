/** What an amount in yuan becomes by a change of its text; nothing where it would no longer be one. */
export function amountOf(typed: string): string | undefined {
  const text = typed.replace(/\s/g, '');
  return /^(\d+\.?|\d*\.\d{1,2})?$/.test(text) ? text : undefined;
}
