declare global {
  interface Date {
    /** The date by a pattern such as "yyyy-MM-dd hh:mm:ss"; hours run from 0 to 23, "q" is the quarter. */
    Format(pattern: string): string;
  }
}

export function formatDate(date: Date, pattern: string): string {
  const fields: Array<[run: RegExp, value: number]> = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/h+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor(date.getMonth() / 3) + 1],
    [/S/, date.getMilliseconds()],
  ];
  const withYear = pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length));
  return fields.reduce(
    (text, [run, value]) =>
      text.replace(run, (letters) => String(value).padStart(letters.length > 1 ? 2 : 1, '0')),
    withYear,
  );
}

export function installDateFormat() {
  Object.defineProperty(Date.prototype, 'Format', {
    value(this: Date, pattern: string) {
      return formatDate(this, pattern);
    },
    configurable: true,
    writable: true,
  });
}
