import { createHash } from 'node:crypto';
import type { Call, LogEntry, World } from './types';

const passwordName = /passw|pwd(ok)?$/i;
const secretName = /token|secret|cookie|authorization|^ticket$/i;
/** Names a device, and opens nothing. */
const harmlessName = /^push_?token$/i;
const longestText = 2000;
const longestBody = 200_000;
/** Of one server state, in calls and in characters. */
const longestLog = 3000;
const largestLog = 10_000_000;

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
  // Cut first: the search takes long in a long text without a break.
  const start = text
    .slice(0, longestText)
    .replace(/([\w-]*(?:passw|pwd|token|secret|cookie)[\w-]*=)[^&\s]+/gi, '$1***');
  return text.length > longestText ? `${start}... (${text.length} characters)` : start;
}

/** A copy for the request log, without passwords, tokens and cookies. */
function withoutSecrets(value: any, name = ''): any {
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

const sizes = new WeakMap<LogEntry, number>();

function trim({ log }: World) {
  let size = 0;
  let kept = 0;
  while (kept < log.length && kept < longestLog) {
    size += sizes.get(log[log.length - 1 - kept]) ?? 0;
    if (size > largestLog) break;
    kept += 1;
  }
  log.splice(0, log.length - kept);
}

/** Leaves a readable trace of the call, without its secrets. */
export function note(call: Call): LogEntry {
  const body = withoutSecrets(call.body);
  const size = JSON.stringify(body)?.length ?? 0;
  const entry: LogEntry = {
    at: call.world.now().toISOString(),
    method: call.method,
    hostKey: call.hostKey,
    path: call.path,
    query: withoutSecrets(call.query),
    headers: withoutSecrets(call.headers),
    body: size > longestBody ? `(${size} characters)` : body,
    files: Object.values(call.files).map((file) => file.name),
    status: 0,
  };
  sizes.set(entry, Math.min(size, longestBody));
  call.world.log.push(entry);
  trim(call.world);
  return entry;
}
