import { appConstants } from '../config';
import { globals } from '../globals';
import { services } from '../registry';
import { applicationId } from '../request/headers';
import { toQueryString } from '../request/query';
import type { TransportEnvelope } from '../request/types';
import type { MiniProgramAuth } from './types';

/** Loading toasts of the checks that have no answer yet. */
const pending = new Set<() => void>();

/** "GET#{"uid":"id"}" sends the user's `id` as the query field `uid`. */
function checkAddress(url: string, fieldsText: string) {
  if (!fieldsText) return url;
  const user = globals.userInfo;
  if (!user) throw new Error('Nobody is signed in');
  const fields = Object.entries<string>(JSON.parse(fieldsText));
  const query = toQueryString(Object.fromEntries(fields.map(([name, field]) => [name, user[field]])));
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}

/** The value at a dotted path as text; nothing where a step is missing. */
function textAt(envelope: TransportEnvelope, path: string) {
  let value: any = envelope;
  for (const step of path.split('.')) value = value?.[step];
  if (value === undefined || value === null) return undefined;
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

export const miniProgramAuth: MiniProgramAuth = {
  _MiniProgramAuthority(url, callback, method, successKey, successValue) {
    if (!url) return callback(true);
    const removeToast = globals.publicToast.showLoading('Loading...');
    pending.add(removeToast);
    const finish = (allowed: boolean) => {
      if (!pending.delete(removeToast)) return;
      removeToast();
      callback(allowed);
    };

    const [verb, ...rest] = (method || 'GET').split('#');
    let address: string;
    try {
      address = checkAddress(url, rest.join('#'));
    } catch {
      return finish(false);
    }
    const handlers = {
      success: (envelope: TransportEnvelope) =>
        finish(textAt(envelope, successKey || 'code') === (successValue || '200')),
      error: () => finish(false),
    };
    if (verb.toUpperCase() === 'GET') services.requestUtils.get({ url: address, ...handlers });
    else {
      const headers = { UserId: globals.userInfo?.id ?? '' };
      services.requestUtils.postForm({ url: address, body: {}, headers, ...handlers });
    }
  },

  getMiniprogramHeader() {
    const { userInfo: user, accountInfo: account } = globals;
    return {
      Authorization: user?.access_token ? `Bearer ${user.access_token}` : '',
      proxy_token: user?.proxyToken || '',
      rsaPwd: account?.rsaPwd || '',
      'User-Agent': applicationId,
      username: user?.logonName,
      userid: user?.id,
      isProd: appConstants.EnvConfig === 'TEST' ? 'test' : 'prod',
      password: '',
      displayName: user?.displayName,
      open_id: user?.open_id,
    };
  },

  dropPendingChecks() {
    for (const removeToast of pending) removeToast();
    pending.clear();
  },
};
