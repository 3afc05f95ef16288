import { isRecord } from '../tools/isRecord';
import { requestFailedText } from './texts';
import type { BusinessEnvelope, TransportEnvelope } from './types';
import { wasSent } from './values';

/** How a service says that its answer is a good one. Absent: by a `state` of true or 1. */
export interface AnswerForm {
  /** A good answer may lack it, or be empty; anything that says no is a refusal all the same. */
  mayLackState?: boolean;
  /** Something is asked for: an answer with neither `state` nor `data` has not said that there is none. */
  isAsked?: boolean;
  /** What is asked for stands beside the `state`, not in `data`: the whole answer is given. */
  isWhole?: boolean;
  /** The answer comes without an envelope around it: its whole body is the data. */
  isBare?: boolean;
}

interface BusinessReplyHandlers<T> extends Pick<AnswerForm, 'mayLackState'> {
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

const ofErrors = /^(code|msg|message|error|status|state|success|path|timestamp|trace_?id|request_?id)$/i;

export const wordsOf = ({ message, msg }: Record<string, any>): string | undefined =>
  [message, msg].find((text) => typeof text === 'string' && text.trim())?.trim();

/** Such as `{ code: 500, msg: '系统繁忙' }`, and nothing else. */
const isError = (body: Record<string, any>) =>
  Number(body.code) >= 400 &&
  !!wordsOf(body) &&
  Object.entries(body).every(([name, value]) => ofErrors.test(name) || !value);

const saysWhat = (body: unknown) => isRecord(body) && ['state', 'data'].some((name) => wasSent(body, name));

/** Why an answer with HTTP 200 is none, or a refusal; undefined for a good one. */
export function refusalIn(
  body: unknown,
  { mayLackState, isBare, isWhole, isAsked }: AnswerForm = {},
): { text?: string; body?: any } | undefined {
  if (isErrorPage(body)) return { text: requestFailedText };
  if (isAsked && mayLackState && !isBare && !isWhole && !saysWhat(body))
    return isRecord(body) ? { text: wordsOf(body), body } : { text: requestFailedText, body };
  if (!isRecord(body) || !Object.keys(body).length)
    return isBare || mayLackState ? undefined : { text: requestFailedText, body };
  // The questionnaire service: an answer like any other, were it not for this.
  if (typeof body.exceptionMessage === 'string' && body.exceptionMessage.trim())
    return { text: body.exceptionMessage.trim(), body };
  const text = wordsOf(body);
  // What a bare record calls its state may be anything: only with a reason it is a no.
  const isNo = 'state' in body && !body.state && (!isBare || typeof body.message === 'string');
  if (isNo || (!body.state && isError(body))) return { text, body };
  return isBare || mayLackState || body.state ? undefined : { body };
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
export function businessReply<T = any>({
  always,
  accepted,
  refused,
  mayLackState,
}: BusinessReplyHandlers<T>) {
  return ({ message: body }: TransportEnvelope): void => {
    always?.();
    const refusal = refusalIn(body, { mayLackState });
    if (refusal) refused?.(refusal.text, refusal.body);
    else accepted?.(body?.data, body);
  };
}
