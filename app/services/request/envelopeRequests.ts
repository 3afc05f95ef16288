import { isErrorPage } from './businessReply';
import { requestCore } from './requestCore';
import { requestFailedText, requestTimedOutText } from './texts';
import type { BusinessEnvelope, EnvelopeCallback, EnvelopeRequests, RequestOptions } from './types';

const isTimeOut = (error: unknown) => {
  try {
    return JSON.parse(String(error)).code === 408;
  } catch {
    return false;
  }
};

/** Options whose handlers call back (ok, value, raw). `read` takes the answer out of a body. */
const options = (
  url: string,
  body: any,
  callback: EnvelopeCallback,
  read: (body: any) => [ok: boolean, value: any],
): RequestOptions => ({
  url,
  body,
  success(envelope) {
    if (envelope.code === 200 && envelope.message && !isErrorPage(envelope.message))
      callback(...read(envelope.message));
    else callback(false, requestFailedText, envelope);
  },
  error: (text) => callback(false, isTimeOut(text) ? requestTimedOutText : requestFailedText, text),
});

const whole = (body: any): [boolean, any] => [true, body];

/** `refusal` picks what the caller gets when the server says no; an error page in place of an answer has none. */
const data =
  (refusal: (body: BusinessEnvelope) => unknown) =>
  (body: any): [boolean, any] =>
    body.state ? [true, body.data] : [false, refusal(body) || requestFailedText];

/** For callers that only test `ok` and show the text. */
export const envelopeRequests: EnvelopeRequests = {
  getBase(url, body, callback) {
    requestCore.get(options(url, body, callback, whole));
  },
  postBase(url, body, callback) {
    requestCore.post(options(url, body, callback, whole));
  },
  /** A refusal hands over the whole body. */
  getTR(url, body, callback) {
    const read = data((reply) => typeof reply === 'object' && reply);
    requestCore.get(options(url, body, callback, read));
  },
  /** A refusal hands over the server's text. */
  postTR(url, body, callback) {
    const read = data((reply) => reply.message);
    requestCore.post(options(url, body, callback, read));
  },
};
