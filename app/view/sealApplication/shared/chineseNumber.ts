const digits = '零一二三四五六七八九';
const places = ['', '十', '百', '千'];

/** A whole number in Chinese numerals; "9999+" above that, and nothing for none. */
export function toChineseNumber(n: number): string {
  if (n > 9999) return '9999+';
  const written = [...String(Math.max(0, n))]
    .reverse()
    .map((digit, place, all) => {
      if (digit !== '0') return digits[Number(digit)] + places[place];
      return place && all[place - 1] !== '0' ? digits[0] : '';
    })
    .reverse();
  return written.join('');
}
