import type { UserInfo } from '../session/types';

export interface TransportEnvelope<T = any> {
  /** HTTP status; 408 for a time-out or a network failure. */
  code: number;
  /** The body: parsed when it is JSON, else its text, null when empty. */
  message: T;
}

export interface BusinessEnvelope<T = any> {
  state: boolean | number;
  data: T;
  message?: string;
}

export interface RequestOptions {
  url: string;
  body?: Record<string, any> | any[] | string;
  headers?: Record<string, string>;
  success?: (envelope: TransportEnvelope) => void;
  error?: (text: any) => void;
  /** How many token renewals this call may still cause; absent counts as 2. */
  retry?: number;
  /** The end of the session also reaches `error`. */
  ensureHandler?: boolean;
  /**
   * False: it was refused because the token no longer holds, so nothing of it has arrived. True: it goes once more, with
   * the next token, when this has settled.
   */
  onSending?: (isSending: boolean) => unknown;
}

export type EnvelopeHandler = (envelope: any) => void;
export type EnvelopeCallback = (ok: boolean, value: any, raw?: any) => void;
type TimedRequest = (
  url: string,
  body: any,
  headers: Record<string, string> | undefined,
  success?: EnvelopeHandler,
  failure?: EnvelopeHandler,
) => void;
export interface TimedOptions {
  timeout?: number;
  headers?: Record<string, string>;
}
type TimedRequestWith = (
  options: TimedOptions,
  url: string,
  body: any,
  success?: EnvelopeHandler,
  failure?: EnvelopeHandler,
) => void;
type TimedRequestWithOptions = (
  options: TimedOptions,
  url: string,
  body: any,
  callback: (ok: boolean, envelope: any) => void,
) => void;

export interface TimedRequests {
  sendGetRequest: TimedRequest;
  sendPostRequest: TimedRequest;
  sendPostRequestOnForm: TimedRequest;
  sendPostRequestOnFile: TimedRequest;
  sendGetRequestWith: TimedRequestWith;
  sendPostRequestWith: TimedRequestWith;
  sendPostRequestOnFormWith: TimedRequestWith;
  sendPostRequestFileWith: TimedRequestWith;
  sendGetRequestWithOptions: TimedRequestWithOptions;
  sendPostRequestWithOptions: TimedRequestWithOptions;
  sendPostRequestOnFormWithOptions: TimedRequestWithOptions;
  sendPostRequestWithFile: TimedRequestWithOptions;
}

export interface RequestCore {
  get(options: RequestOptions): void;
  post(options: RequestOptions): void;
  postForm(options: RequestOptions): void;
  filePost(options: RequestOptions): void;
  refreshToken(): Promise<void>;
  resetCookie(user: UserInfo | null | undefined): void;
}

type EnvelopeRequest = (url: string, body: any, callback: EnvelopeCallback) => void;
export interface EnvelopeRequests {
  getBase: EnvelopeRequest;
  postBase: EnvelopeRequest;
  getTR: EnvelopeRequest;
  postTR: EnvelopeRequest;
}

export interface RequestUtils extends TimedRequests, RequestCore, EnvelopeRequests {}
