import { createHash } from 'node:crypto';

const passwordName = /passw|pwd$/i;
const secretName = /token|secret|cookie|authorization|^ticket$/i;
/** Names a device, and opens nothing. */
const harmlessName = /^push_?token$/i;
const longestText = 2000;

/** The same secret gives the same mark, so that a reader can tell a renewed token from the former one. */
const markOf = (secret: string) => `secret:${createHash('sha256').update(secret).digest('hex').slice(0, 8)}`;

function blankText(text: string): string {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(withoutSecrets(JSON.parse(text)));
    } catch {
      // not JSON after all
    }
  }
  const blank = text.replace(/([\w-]*(?:passw|pwd|token|secret|cookie)[\w-]*=)[^&\s]+/gi, '$1***');
  return blank.length > longestText
    ? `${blank.slice(0, longestText)}... (${blank.length} characters)`
    : blank;
}

/** A copy for the request log, without passwords, tokens and cookies. */
export function withoutSecrets(value: any, name = ''): any {
  if (typeof value === 'string') {
    if (value === '' || harmlessName.test(name)) return value;
    if (passwordName.test(name)) return '***';
    if (secretName.test(name)) return markOf(value.replace(/^bearer /i, ''));
    // A web view's ends in the user's proxy token.
    if (/user-agent$/i.test(name)) return value.replace(/\|(.+)$/, (_, token) => `|${markOf(token)}`);
    return blankText(value);
  }
  if (Array.isArray(value)) return value.map((each) => withoutSecrets(each, name));
  if (value && typeof value === 'object')
    return Object.fromEntries(Object.entries(value).map(([key, each]) => [key, withoutSecrets(each, key)]));
  return value;
}
