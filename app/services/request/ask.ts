import { services } from '../registry';
import { rememberUser } from '../session/userInfo';
import { login } from '../strings/login';
import { isRecord } from '../tools/isRecord';
import { type AnswerForm, refusalIn, wordsOf } from './businessReply';
import { requestFailedText } from './texts';
import type { RequestCore, RequestOptions } from './types';

export interface Question extends AnswerForm {
  url: string;
  body?: RequestOptions['body'];
  headers?: RequestOptions['headers'];
  onSending?: RequestOptions['onSending'];
  /** Gives the HTTP status in place of the data, for a service that says no with 204. */
  givesStatus?: boolean;
  /**
   * GET unless stated. What goes otherwise changes something, unless `changes` says that it is only read, and so does what
   * `mayLackState`.
   */
  by?: keyof Pick<RequestCore, 'get' | 'post' | 'postForm' | 'filePost'>;
}

/** Asks the server to change something. */
export interface Change extends Question {
  by: NonNullable<Question['by']>;
}

/** The server said no, or nothing. The message is what the user reads: the server's own words when it gave some. */
export class Refusal extends Error {
  /** Whether the words are the server's own. */
  readonly isTold: boolean;

  constructor(
    text: string | undefined,
    /** What the server answered. Absent when there was no answer, or only the page of a gateway that failed. */
    readonly body?: any,
    /** What the request ended with when there was no answer. */
    readonly failure?: unknown,
  ) {
    super(text || requestFailedText);
    this.isTold = !!text && ![requestFailedText, login.noNetwork].includes(text);
  }

  /** There was no network: nothing has left the phone. */
  get isUnsent() {
    return this.failure === login.noNetwork;
  }

  /**
   * A clear no: nothing was done. An error that has the number of an HTTP status from 500 on is none, since the server may
   * have done what was asked before something went wrong.
   */
  get isNo() {
    const { state = null, code } = this.body ?? {};
    return !!this.body && (state !== null || !(code >= 500 && code < 600));
  }

  /** What the user reads when nobody has said why: no server, nor the phone that there is no network. */
  textOr = (otherwise: string = this.message) =>
    this.message === requestFailedText ? otherwise : this.message;
}

/** What the server answered with another status than 200: a gateway that fails has no words of its own. */
function answerIn(failure: unknown) {
  try {
    const { message: body, code } = JSON.parse(String(failure));
    return code >= 400 && code < 500 && code !== 408 && isRecord(body) && wordsOf(body) ? body : undefined;
  } catch {
    return undefined;
  }
}

/** The user who asked has signed out: nothing of the answer may be shown or stored. */
export class SessionEnded extends Error {}

/** The user has thought better of it: there is nothing to tell. */
export class Declined extends Error {}

/**
 * Asks the group's servers. Gives the data of an accepted answer, undefined when there is nothing; a refusal and a
 * failure reject as a `Refusal`. Pages use their `fetch` and `submit`, which also know when the page is gone.
 */
export function ask<T = any>({
  by = 'get',
  isBare,
  isWhole,
  mayLackState,
  changes = by !== 'get' || mayLackState,
  givesStatus,
  ...options
}: Question): Promise<T | undefined> {
  const isSameUser = rememberUser();
  return new Promise((resolve, reject) => {
    const whileSignedIn =
      <A extends unknown[]>(handler: (...answer: A) => void) =>
      (...answer: A) => {
        if (isSameUser()) handler(...answer);
        else reject(new SessionEnded('The user has signed out'));
      };
    services.requestUtils[by]({
      ...options,
      ensureHandler: true,
      success: whileSignedIn(({ code, message: body }) => {
        const refusal = refusalIn(body, { isBare, isWhole, mayLackState, changes });
        const data = isBare || isWhole ? body : body?.data;
        if (refusal) reject(new Refusal(refusal.text, refusal.body));
        else if (givesStatus) resolve(code as T);
        // An empty text stands for a list or a record that is not there, too.
        else resolve(!changes && data === '' ? undefined : (data ?? undefined));
      }),
      error: whileSignedIn((failure) => {
        const said = answerIn(failure);
        const text = failure === login.noNetwork ? failure : said && wordsOf(said);
        reject(new Refusal(text, said, failure));
      }),
    });
  });
}
