/** What is left of a typed meter reading: figures, and one point with three places behind it. */
export function clearNoNum(typed: string) {
  const [whole, ...places] = typed
    .replace(/[^\d.]/g, '')
    .replace(/\.{2,}/g, '.')
    .split('.');
  if (places.length) return `${whole}.${whole ? places.join('').slice(0, 3) : places.join('')}`;
  return whole.replace(/^0+(?=\d)/, '');
}
