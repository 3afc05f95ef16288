import { host } from '../native/host';
import { HTTPRequest, toQueryString } from './HTTPRequest';
import type { EnvelopeHandler, TimedRequests, TransportEnvelope } from './types';
import { jsonText } from './values';

let chosenTimeout: number | undefined;

/** Fixed by the phone app's build when the first request goes out. */
function defaultTimeout(): number {
  chosenTimeout ??= host.buildSettings.EnvConfig === 'PROD' ? 30_000 : 180_000;
  return chosenTimeout;
}

function bodyText(body: unknown): string {
  if (typeof body === 'object' && body !== null) return jsonText(body);
  return typeof body === 'string' ? body : '';
}

const formText = (body: any) => (typeof body === 'string' ? body : toQueryString(body));

const split = (success?: EnvelopeHandler, failure?: EnvelopeHandler) => (ok: boolean, envelope: unknown) => {
  if (ok) success?.(envelope);
  else failure?.(envelope);
};

/** To its page an exception is a request that failed; whoever writes the page has to see where it comes from. */
const tell = (error: unknown) => {
  if (__DEV__) console.error(error);
};

/** A handler that throws turns the answer into a failure. */
async function report(
  send: () => Promise<TransportEnvelope>,
  callback: (ok: boolean, envelope: unknown) => void,
) {
  try {
    const envelope = await send();
    callback(envelope.code === 200 || envelope.code === 204, envelope);
  } catch (error) {
    tell(error);
    try {
      callback(false, error);
    } catch (second) {
      tell(second);
    }
  }
}

export const timedRequests: TimedRequests = {
  sendGetRequest(url, body, headers, success, failure) {
    this.sendGetRequestWith({ timeout: defaultTimeout(), headers }, url, body, success, failure);
  },
  /** The body may bring its own time-out in `defaultTimeOut`. */
  sendPostRequest(url, body, headers, success, failure) {
    const own = typeof body?.defaultTimeOut === 'number' ? body.defaultTimeOut : 0;
    this.sendPostRequestWith({ timeout: own || defaultTimeout(), headers }, url, body, success, failure);
  },
  sendPostRequestOnForm(url, body, headers, success, failure) {
    this.sendPostRequestOnFormWith({ timeout: defaultTimeout(), headers }, url, body, success, failure);
  },
  sendPostRequestOnFile(url, body, headers, success, failure) {
    this.sendPostRequestFileWith({ timeout: defaultTimeout(), headers }, url, body, success, failure);
  },

  sendGetRequestWith(options, url, body, success, failure) {
    this.sendGetRequestWithOptions(options, url, body, split(success, failure));
  },
  sendPostRequestWith(options, url, body, success, failure) {
    this.sendPostRequestWithOptions(options, url, body, split(success, failure));
  },
  sendPostRequestOnFormWith(options, url, body, success, failure) {
    this.sendPostRequestOnFormWithOptions(options, url, body, split(success, failure));
  },
  sendPostRequestFileWith(options, url, body, success, failure) {
    this.sendPostRequestWithFile(options, url, body, split(success, failure));
  },

  sendGetRequestWithOptions(options, url, body, callback) {
    void report(() => HTTPRequest.sendGetJSON({ url, body: bodyText(body) }, options), callback);
  },
  sendPostRequestWithOptions(options, url, body, callback) {
    void report(() => HTTPRequest.sendPostJSON({ url, body: bodyText(body) }, options), callback);
  },
  sendPostRequestOnFormWithOptions(options, url, body, callback) {
    void report(() => HTTPRequest.sendPostForm({ url, body: bodyText(body) }, options), callback);
  },
  sendPostRequestWithFile(options, url, body, callback) {
    void report(() => HTTPRequest.sendPostFile({ url, body: formText(body) }, options), callback);
  },
};
