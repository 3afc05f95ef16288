import { isRecord } from '../tools/isRecord';
import { requestFailedText } from './texts';
import type { BusinessEnvelope, TransportEnvelope } from './types';
import { wasSent } from './values';

/** What the user asked the server for: it decides when an answer is a good one. */
export interface AnswerForm {
  /**
   * The server changes something: only a `state` of true or 1 says that it has. What is only read is also good when the
   * data is there and nothing says no.
   */
  changes?: boolean;
  /** A good answer to a change may lack its `state`, or be empty; anything that says no is a refusal all the same. */
  mayLackState?: boolean;
  /** What is asked for stands beside the `state`, not in `data`: the whole answer is given. */
  isWhole?: boolean;
  /** The answer comes without an envelope around it: its whole body is the data. */
  isBare?: boolean;
}

interface BusinessReplyHandlers<T> extends AnswerForm {
  /** Runs first, whatever the answer is. */
  always?: () => void;
  /** The data is absent when there is nothing: no rows, or no such record. */
  accepted?: (data: T | undefined, body: BusinessEnvelope<T>) => void;
  /**
   * The server said no, or sent something that is no answer, which has no body here. The text is the server's own when
   * it gave one.
   */
  refused?: (text: string | undefined, body?: any) => void;
}

/** Gateways that fail may send their page as a good answer. */
export const isErrorPage = (body: unknown) =>
  typeof body === 'string' && /^\s*<(!doctype|html)\b/i.test(body);

/**
 * JSON that has lost its end on the way is a text. Some services send whole JSON as one, too, and one has a page behind
 * it.
 */
function isCutOff(body: unknown) {
  if (typeof body !== 'string' || !/^\s*[{[]/.test(body)) return false;
  try {
    JSON.parse(body.split('<!DOCTYPE')[0]);
    return false;
  } catch {
    return true;
  }
}

const ofErrors = /^(code|msg|message|error|status|state|success|path|timestamp|trace_?id|request_?id)$/i;

export const wordsOf = ({ message, msg }: Record<string, any>): string | undefined =>
  [message, msg].find((text) => typeof text === 'string' && text.trim())?.trim();

const isNothing = (value: unknown) => !value || (typeof value === 'object' && !Object.keys(value).length);

/** Such as `{ code: 500, msg: '系统繁忙', data: {} }`: it only tells how it went. */
export const holdsNothing = (body: Record<string, any>) =>
  Object.entries(body).every(([name, value]) => ofErrors.test(name) || isNothing(value));

/** A record may consist of its code: without words only the number of an HTTP error is one. */
const isError = (body: Record<string, any>) =>
  Number(body.code) >= 400 &&
  (!!wordsOf(body) || (typeof body.code === 'number' && body.code < 600)) &&
  holdsNothing(body);

/** Services write it as a text or a number, too. */
const isYes = (state: unknown) => ['true', '1'].includes(String(state).toLowerCase());

/** An envelope without a `state` has other words for a no. */
const saysNo = (body: Record<string, any>) =>
  [body.success, body.isSuccess, body.isSucceed].includes(false) ||
  (typeof body.code === 'number' && body.code >= 400) ||
  isError(body);

/** It holds what was asked for, even if that is nothing. */
const hasData = (body: Record<string, any>, isWhole?: boolean) =>
  wasSent(body, 'data') || (isWhole && Object.keys(body).some((name) => !ofErrors.test(name)));

/**
 * A bare record may call anything its state: only with a reason it is a no. `isSuccess` and `isSucceed` are fields of
 * such records, which their pages read.
 */
const isBareNo = (body: Record<string, any>) =>
  !body.state &&
  (isError(body) ||
    (body.success === false && holdsNothing(body)) ||
    ('state' in body && typeof body.message === 'string'));

/** Why an answer with HTTP 200 is none, or a refusal; undefined for a good one. */
export function refusalIn(
  body: unknown,
  { changes, mayLackState, isBare, isWhole }: AnswerForm = {},
): { text?: string; body?: any } | undefined {
  if (isErrorPage(body)) return { text: requestFailedText };
  if (!isRecord(body) || !Object.keys(body).length) {
    if (isBare && isCutOff(body)) return { text: requestFailedText };
    if (isBare || (changes && mayLackState)) return undefined;
    return changes ? { text: requestFailedText } : { text: requestFailedText, body };
  }
  // The questionnaire service: an answer like any other, were it not for this.
  if (typeof body.exceptionMessage === 'string' && body.exceptionMessage.trim())
    return { text: body.exceptionMessage.trim(), body };
  const refusal = { text: wordsOf(body), body };
  if (isBare) return isBareNo(body) ? refusal : undefined;
  if (body.state !== undefined && body.state !== null) return isYes(body.state) ? undefined : refusal;
  if (saysNo(body)) return refusal;
  if (!changes) return hasData(body, isWhole) ? undefined : refusal;
  if (mayLackState) return undefined;
  // Neither a yes nor a no, nor a word: nobody knows whether it was done.
  return refusal.text ? refusal : {};
}

/**
 * What is told of one thing that could not be had. The server's no means that it is `gone`; a server that is out of order
 * says so in its own text.
 */
export const textOfGone = (gone: string, text?: string, body?: object) =>
  body && 'state' in body ? gone : text;

/**
 * Makes the `success` handler of a request from what a screen does with the two answers of a server. HTTP 200 only
 * says that there is an answer.
 */
export function businessReply<T = any>({ always, accepted, refused, ...form }: BusinessReplyHandlers<T>) {
  return ({ message: body }: TransportEnvelope): void => {
    always?.();
    const refusal = refusalIn(body, form);
    if (refusal) refused?.(refusal.text, refusal.body);
    else accepted?.(body?.data, body);
  };
}
