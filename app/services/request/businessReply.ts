import { requestFailedText } from './texts';
import type { BusinessEnvelope, TransportEnvelope } from './types';

export interface BusinessReplyHandlers<T> {
  /** Runs first, whatever the answer is. */
  always?: () => void;
  accepted?: (data: T, body: BusinessEnvelope<T>) => void;
  /** The server said no, or sent something that is no answer. The text is the server's own when it gave one. */
  refused?: (text: string | undefined, body?: any) => void;
}

const isRecord = (value: unknown): value is Record<string, any> =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && Object.keys(value).length > 0;

/**
 * Makes the `success` handler of a request from what a screen does with the two answers of a server. HTTP 200 only
 * says that there is an answer: a `state` of false or 0 in it is a refusal.
 */
export function businessReply<T = any>({ always, accepted, refused }: BusinessReplyHandlers<T>) {
  return ({ message: body }: TransportEnvelope): void => {
    always?.();
    if (!isRecord(body)) {
      refused?.(requestFailedText, body);
    } else if ('state' in body && !body.state) {
      const text = typeof body.message === 'string' ? body.message.trim() : '';
      refused?.(text || undefined, body);
    } else {
      accepted?.(body.data, body as BusinessEnvelope<T>);
    }
  };
}
