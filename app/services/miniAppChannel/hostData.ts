import { globals } from '../globals';
import { services } from '../registry';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** What a mini program may be told. The user's password stays here. */
function hostRecords() {
  const { password: _, ...accountInfo } = globals.accountInfo ?? {};
  return { userInfo: globals.userInfo ?? {}, accountInfo };
}

/** The value at a dotted path, by own fields only; nothing where a step is missing. */
function valueAt(scope: string) {
  const records = hostRecords();
  if (scope === 'ALL') return records;
  let value: unknown = records;
  for (const step of scope.split('.')) {
    if (!isRecord(value) || !Object.hasOwn(value, step)) return undefined;
    value = value[step];
  }
  return value;
}

/** The user's data under the scopes that the program's menu entry grants it; the others are named in the warning. */
export function readHostData(miniAppId: string, scope: Record<string, unknown> = {}) {
  const granted = services.router.getTinyAppAllowedScope(miniAppId).split(',');
  const asked = Object.keys(scope);
  const refused = asked.filter((key) => !granted.includes(key));
  const allowed = asked.filter((key) => granted.includes(key));
  return {
    result: Object.fromEntries(allowed.map((key) => [key, valueAt(key)])),
    warning: refused.length ? `没有此数据权限:${refused.map((key) => `${key},`).join('')}请联系管理员` : '',
  };
}
