import { isRecord } from '../tools/isRecord';

/** Half a character, as cutting a text leaves it, has no encoding. */
const encode = (value: unknown) => encodeURIComponent(String(value).replace(/\p{Surrogate}/gu, '\uFFFD'));

/** Form encoding: names sorted; a list gives one field for each element, sorted too. */
export function toQueryString(fields?: Record<string, any> | null): string {
  return Object.entries(fields ?? {})
    .filter(([, value]) => value !== undefined)
    .sort(([one], [other]) => (one < other ? -1 : 1))
    .map(([name, value]) => {
      const values: unknown[] = Array.isArray(value) ? value.map(String).sort() : [value];
      return values.map((each) => `${encode(name)}=${encode(each)}`).join('&');
    })
    .join('&');
}

/** What would end a value, get lost or be read as something else. The servers expect all the rest as it is. */
const unsafe = /[&#+\s]|%(?![0-9a-f]{2})/gi;
const escapeUnsafe = (text: string) => text.replace(unsafe, encodeURIComponent);

function queryValue(value: unknown, emptyText: string): string {
  if (value === '') return emptyText;
  return escapeUnsafe(isRecord(value) ? JSON.stringify(value) : String(value));
}

/** Query of a GET call: the fields in their own order, an empty text as two apostrophes. */
export function appendQuery(url: string, fields: Record<string, any>, emptyText = '%27%27'): string {
  const query = Object.entries(fields)
    .map(([name, value]) => `${escapeUnsafe(name)}=${queryValue(value, emptyText)}`)
    .join('&');
  if (!query) return url;
  const joint = !url.includes('?') ? '?' : /[?&]$/.test(url) ? '' : '&';
  return url + joint + query;
}
