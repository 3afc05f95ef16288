import { globals } from '../globals';
import { host } from '../native/host';
import { mayReceiveSession } from '../native/mayReceiveSession';
import { rememberToken, rememberUser } from '../session/userInfo';
import { type Headers, mergeHeaders, sendableHeaders, withoutHeader } from './headers';
import { appendQuery, toQueryString } from './query';
import { reachableAddress } from './reachableAddress';
import { afterRenewal } from './renewal';
import { timeoutRecord } from './timeoutRace';
import { limitSilence, takeUploadPlace } from './uploadPlaces';

type Callback = (error: any, data?: any, reply?: any) => void;
type Fields = Record<string, any>;
type Ending = 'load' | 'error' | 'abort';

const startHeaders = {
  Accept: 'application/json',
  'Accept-Charset': 'utf-8',
  'Content-Type': 'application/json',
};
const formHeaders = { ...startHeaders, 'Content-Type': 'application/x-www-form-urlencoded' };

/** Only the browser knows the boundary of a form, and a call without a body has no type. */
const withoutType = (headers: Headers) => withoutHeader(headers, 'Content-Type');

const noReply = () => ({ message: 'Upload failed: No reply.' });

async function addPart(form: FormData, name: string, value: any) {
  if (value?.uri) {
    const content = await host.files.readBlob(value.uri);
    form.append(name, new File([content], value.name ?? name, { type: value.type ?? content.type }));
  } else if (value !== undefined) {
    form.append(name, typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value));
  }
}

async function multipart(fields: Fields) {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) await addPart(form, name, value);
  return form;
}

const textOf = (response: unknown) =>
  response instanceof ArrayBuffer ? new TextDecoder().decode(response) : String(response ?? '');

function open(xhr: XMLHttpRequest, method: string, url: string, headers: Headers) {
  xhr.open(method, reachableAddress(url));
  for (const [name, value] of Object.entries(sendableHeaders(headers))) xhr.setRequestHeader(name, value);
}

function answerUpload(xhr: XMLHttpRequest, isRaw: boolean, callback: Callback) {
  const { status, responseText: text } = xhr;
  const refuse = (message: string) => callback({ message }, text, xhr);
  if (status !== 200) return refuse(`Upload failed: Expected HTTP 200 OK response, got ${status}`);
  if (!text) return refuse('Upload failed: No response payload.');
  if (isRaw) return callback(null, text, xhr);
  let data: unknown;
  try {
    data = JSON.parse(text);
  } catch (error) {
    return callback(error, text, xhr);
  }
  callback(null, data, xhr);
}

/** One transfer at a time, with hooks for its progress. Uploads send a form; each calls back exactly once. */
export class HttpTransfer {
  timeout = 0;
  /** "form" lets the request operations send a URL-encoded form. */
  contentType: string = 'json';
  /** True hands the reply over as it came, false as parsed JSON. */
  handleResponse = false;
  /** Set it to mark a running download as cancelled. */
  cancelled = false;
  responseType?: XMLHttpRequestResponseType;
  defualtHeaders: Headers = { ...startHeaders };
  _defualtHeaders: Headers = { ...startHeaders };
  headers?: Headers;
  xhr = new XMLHttpRequest();
  _response?: any;

  updateProgress?: (fraction: number, xhr: XMLHttpRequest) => void;
  downloadProgress?: (fraction: number) => void;
  transferComplete?: (response: any, xhr: XMLHttpRequest) => void;
  transferFailed?: (response: any, xhr: XMLHttpRequest) => void;
  transferCanceled?: (response: any, xhr: XMLHttpRequest) => void;

  /** `normal` keeps the sign-in out of downloads and plain requests. */
  constructor(public normal = false) {}

  setRequestHeader(headers: Headers) {
    this.headers = mergeHeaders(this._defualtHeaders, this.headers, headers);
  }

  setTimeout(milliseconds: number) {
    this.timeout = milliseconds;
  }

  async upload(url: string, fields: Fields, callback: Callback) {
    const xhr = (this.xhr = new XMLHttpRequest());
    this._response = undefined;
    xhr.upload.onprogress = xhr.onprogress = (event) => this.tellProgress(event, xhr);
    let isAborted = false;
    /** A request that is not on its way has nothing to abort: it only keeps in mind not to begin. */
    const wait = async <T>(what: Promise<T>) => {
      xhr.abort = () => void (isAborted = true);
      const answer = await what;
      delete (xhr as Partial<XMLHttpRequest>).abort;
      return answer;
    };
    const leave = await wait(takeUploadPlace());
    const over = new AbortController();
    let error: unknown = noReply();
    let ending: Ending = 'abort';
    try {
      if (!isAborted) {
        const form = await multipart(fields);
        limitSilence(xhr, over.signal);
        const [isSameUser, hasSameToken] = [rememberUser(), rememberToken()];
        ending = await this.sendForm(xhr, url, form);
        const isExpired = ending === 'load' && xhr.status === 401 && isSameUser() && this.tokenFor(url);
        const renewed = () => afterRenewal(hasSameToken).then(isSameUser, () => false);
        if (isExpired && (await wait(renewed())))
          ending = isAborted ? 'abort' : await this.sendForm(xhr, url, form);
      }
    } catch (problem) {
      [ending, error] = ['error', problem];
    }
    over.abort();
    leave();
    if (ending === 'load') {
      this._response = xhr;
      answerUpload(xhr, this.handleResponse, callback);
      return this.transferComplete?.(xhr.responseText, xhr);
    }
    (ending === 'abort' ? this.transferCanceled : this.transferFailed)?.('', xhr);
    callback(error, null);
  }

  private sendForm(xhr: XMLHttpRequest, url: string, form: FormData) {
    const base = this.contentType === 'form' ? formHeaders : {};
    return new Promise<Ending>((resolve) => {
      xhr.onload = () => resolve('load');
      xhr.onabort = () => resolve('abort');
      xhr.onerror = xhr.ontimeout = () => resolve('error');
      open(xhr, 'POST', url, withoutType(this.takeHeaders(url, base)));
      xhr.send(form);
    });
  }

  download(url: string, fields: Fields | null | undefined, callback: Callback) {
    const { xhr } = this;
    xhr.abort();
    this._response = undefined;
    const accept = { Accept: 'text/plain, application/json, application/octet-stream' };
    const headers = withoutType(this.takeHeaders(url, accept, !this.normal));
    const isText = this.responseType === 'text' || this.responseType === 'json';
    const finish = (error: { message: string } | null, data?: unknown) =>
      callback(error, data, this._response);

    xhr.onprogress = (event) => {
      const total = Number(xhr.getResponseHeader('Content-Length'));
      if (isText && total > 0) this.downloadProgress?.(xhr.responseText.length / total);
      this.tellProgress(event, xhr);
    };
    xhr.onload = async () => {
      this._response = xhr;
      const { response, status } = xhr;
      this.transferComplete?.(response, xhr);
      if (this.cancelled) return this.endCancelled(finish);
      if (status !== 200) {
        return finish({ message: `Error: Server returned HTTP status of ${status} ${textOf(response)}` });
      }
      const bytes = response instanceof Blob ? await response.arrayBuffer() : response;
      finish(null, bytes instanceof ArrayBuffer ? new Uint8Array(bytes) : bytes);
    };
    const end = (hook: typeof this.transferFailed) => {
      hook?.(xhr.response, xhr);
      if (this.cancelled) this.endCancelled(finish);
      else finish({ message: `Error: ${textOf(xhr.response)}` });
    };
    xhr.onerror = () => end(this.transferFailed);
    xhr.onabort = () => end(this.transferCanceled);

    open(xhr, 'GET', appendQuery(url, fields ?? {}, ''), headers);
    xhr.responseType = isText ? 'text' : this.responseType || 'arraybuffer';
    xhr.send();
  }

  requestWithUrl(url: string, fields: Fields | null | undefined, callback: Callback) {
    void this.request(appendQuery(url, fields ?? {}, ''), { method: 'GET' }, callback);
  }

  requestGetWithUrl(url: string, fields: Fields | null | undefined, callback: Callback) {
    const headers = sendableHeaders(withoutType(this.takeHeaders(url, {}, !this.normal)));
    void this.request(appendQuery(url, fields ?? {}, ''), { method: 'GET', headers }, callback);
  }

  requestPostWithUrl(url: string, body: any, callback: Callback) {
    const isForm = this.contentType === 'form';
    const headers = sendableHeaders(this.takeHeaders(url, isForm ? formHeaders : {}, !this.normal));
    const text = isForm ? toQueryString(body) : JSON.stringify(body);
    void this.request(url, { method: 'POST', headers, body: text }, callback);
  }

  /** A page has no way to an FTP server. */
  uploadFTP(_host: string, _userName: string, _password: string, _fields: Fields, callback?: Callback) {
    callback?.({ message: 'Upload failed: FTP is not available.' }, null);
  }

  /**
   * The working defaults keep what an operation adds, and the caller's headers win over them. The token is put in
   * anew each time and kept nowhere: an object may outlive the sign-in of its user.
   */
  private takeHeaders(url: string, added: Headers, isSigned = true): Headers {
    this._defualtHeaders = mergeHeaders(this._defualtHeaders, added);
    if (this.headers) this.headers = mergeHeaders(this._defualtHeaders, this.headers);
    const token = isSigned && this.tokenFor(url);
    return mergeHeaders(
      token ? { Authorization: `Bearer ${token}` } : {},
      this.headers ?? this._defualtHeaders,
    );
  }

  private tokenFor = (url: string) => mayReceiveSession(url) && globals.userInfo?.access_token;

  private tellProgress(event: ProgressEvent, xhr: XMLHttpRequest) {
    if (event.lengthComputable && event.total) this.updateProgress?.(event.loaded / event.total, xhr);
  }

  private endCancelled(finish: (error: { message: string }) => void) {
    this.cancelled = false;
    finish({ message: `cancelled: ${textOf(this.xhr.response)}` });
  }

  private async request(url: string, init: RequestInit, callback: Callback) {
    this._response = undefined;
    const signal = this.timeout > 0 ? AbortSignal.timeout(this.timeout) : undefined;
    let data: unknown;
    try {
      const response = await fetch(reachableAddress(url), { ...init, signal, cache: 'no-store' });
      this._response = response;
      data = this.handleResponse ? undefined : await response.json();
    } catch (error) {
      return callback(signal?.aborted ? timeoutRecord : error, null, this._response);
    }
    callback(null, data, this._response);
  }
}
