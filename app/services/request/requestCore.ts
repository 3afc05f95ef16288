import { globals } from '../globals';
import { mayReceivePassword, mayReceiveSession } from '../native/mayReceiveSession';
import { rememberToken, rememberUser } from '../session/userInfo';
import { login } from '../strings/login';
import { resetCookie } from './cookies';
import { applicationId, type Headers, mergeHeaders } from './headers';
import { networkCheck } from './networkCheck';
import { afterRenewal, isSessionOver, refreshToken } from './renewal';
import { timedRequests } from './timedRequests';
import type { RequestCore, RequestOptions } from './types';

type Operation = 'get' | 'post' | 'postForm' | 'filePost';

const entries = {
  get: 'sendGetRequest',
  post: 'sendPostRequest',
  postForm: 'sendPostRequestOnForm',
  filePost: 'sendPostRequestOnFile',
} as const;

function standardHeaders(operation: Operation, url: string): Headers {
  const user = mayReceiveSession(url) ? globals.userInfo : null;
  const takesPassword = operation === 'get' || operation === 'post';
  return {
    Authorization: user?.access_token ? `Bearer ${user.access_token}` : '',
    proxy_token: user?.proxyToken || '',
    ...(takesPassword && { rsaPwd: (mayReceivePassword(url) && globals.accountInfo?.rsaPwd) || '' }),
    'User-Agent': applicationId,
  };
}

const failureText = (failure: unknown) =>
  typeof failure === 'object' && failure !== null ? JSON.stringify(failure) : failure;

/** `caller` is the object that the call was made on: a repeat is made on it, too. */
function send(caller: RequestCore, operation: Operation, options: RequestOptions) {
  const { url, body, success, error, retry = 2, ensureHandler, onSending } = options;
  if (__DEV__ && !url)
    console.error('A request without an address. Does its page lack a moduleName?', options);
  const isSameUser = rememberUser();
  const hasSameToken = rememberToken();

  const recover = (failure: any) => {
    if (failure?.code === 401) onSending?.(false);
    if (failure?.code !== 401 || retry === 0) return error?.(failureText(failure));
    const giveUp = () => {
      if (ensureHandler) error?.(failureText(failure));
    };
    // The tokens of the next user have nothing to do with it.
    if (!isSameUser()) return giveUp();
    // Nobody is signed in, so there is nothing to renew. A sign-in that is under way must not end by it.
    if (!globals.userInfo?.access_token) return hasSameToken() ? error?.(failureText(failure)) : giveUp();
    afterRenewal(hasSameToken).then(
      async () => {
        if (isSameUser()) await onSending?.(true);
        return isSameUser() ? caller[operation]({ ...options, retry: retry - 1 }) : giveUp();
      },
      (problem) => {
        if (isSessionOver(problem) || !isSameUser()) return giveUp();
        error?.(failureText({ message: problem?.message, code: problem?.code ?? 500 }));
      },
    );
  };

  networkCheck.netIsConnected((connected) => {
    if (!connected) return error?.(login.noNetwork);
    const headers = mergeHeaders(standardHeaders(operation, url), options.headers);
    timedRequests[entries[operation]](url, body, headers, success, recover);
  });
}

/** Calls to the group's servers, signed for the user. A call that is answered 401 renews the tokens and is repeated. */
export const requestCore: RequestCore = {
  get(options) {
    send(this, 'get', options);
  },
  post(options) {
    send(this, 'post', options);
  },
  postForm(options) {
    send(this, 'postForm', options);
  },
  filePost(options) {
    send(this, 'filePost', options);
  },
  refreshToken,
  resetCookie,
};
