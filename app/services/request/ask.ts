import { services } from '../registry';
import { rememberUser } from '../session/userInfo';
import { login } from '../strings/login';
import { businessReply } from './businessReply';
import { requestFailedText } from './texts';
import type { RequestCore, RequestOptions } from './types';

export interface Question {
  url: string;
  body?: RequestOptions['body'];
  headers?: RequestOptions['headers'];
  /** GET unless stated. */
  by?: keyof Pick<RequestCore, 'get' | 'post' | 'postForm' | 'filePost'>;
  /** The answer comes without a `state` around it: its whole body is the data. */
  isBare?: boolean;
}

/** The server said no, or nothing. The message is what the user reads: the server's own words when it gave some. */
export class Refusal extends Error {
  /** Whether the words are the server's own. */
  readonly isTold: boolean;

  constructor(
    text: string | undefined,
    /** The whole answer, if there was one. */
    readonly body?: any,
  ) {
    super(text || requestFailedText);
    this.isTold = !!text && text !== requestFailedText;
  }
}

/** The user who asked has signed out: nothing of the answer may be shown or stored. */
export class SessionEnded extends Error {}

/** Services without an envelope still refuse in one, and a gateway that fails may send its page as a good answer. */
const isNoAnswer = (body: any) =>
  typeof body === 'string'
    ? /^\s*<(!doctype|html)\b/i.test(body)
    : typeof body?.message === 'string' && 'state' in body && !body.state;

/**
 * Asks the group's servers. Gives the data of an accepted answer; a refusal and a failure reject as a `Refusal`.
 * Pages use their `fetch` and `submit`, which also know when the page is gone.
 */
export function ask<T = any>({ by = 'get', isBare, ...options }: Question): Promise<T> {
  const isSameUser = rememberUser();
  return new Promise((resolve, reject) => {
    const whileSignedIn =
      <A extends unknown[]>(handler: (...answer: A) => void) =>
      (...answer: A) => {
        if (isSameUser()) handler(...answer);
        else reject(new SessionEnded('The user has signed out'));
      };
    const refused = (text?: string, body?: unknown) => reject(new Refusal(text, body));
    const readRefusal = businessReply({ refused });
    services.requestUtils[by]({
      ...options,
      ensureHandler: true,
      success: whileSignedIn(
        isBare
          ? (reply) => (isNoAnswer(reply.message) ? readRefusal(reply) : resolve(reply.message))
          : businessReply<T>({ accepted: resolve, refused }),
      ),
      error: whileSignedIn((text) => refused(text === login.noNetwork ? text : undefined)),
    });
  });
}
