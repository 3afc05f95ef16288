import { hostAddress } from '../config/settings';
import { noteServerClock } from '../tools/serverTime';
import { type Headers, mergeHeaders, sendableHeaders, withoutHeader } from './headers';
import { appendQuery } from './query';
import { reachableAddress } from './reachableAddress';
import { raceTimeout } from './timeoutRace';
import type { TimedOptions, TransportEnvelope } from './types';
import { withoutNulls } from './values';

export { toQueryString } from './query';

interface RequestRecord {
  url: string;
  body: string;
}
type Transport = (request: RequestRecord, options?: TimedOptions) => Promise<TransportEnvelope>;

const form = 'application/x-www-form-urlencoded';
const jsonHeaders = { 'Content-Type': 'application/json;charset=UTF-8', Accept: form };
const formHeaders = { 'Content-Type': form, Accept: form };
const fileHeaders = { 'Content-Type': form, Accept: 'application/json', 'Accept-Charset': 'utf-8' };

class Reply {
  constructor(
    readonly status: number,
    readonly text: string,
  ) {}
}

/** A reply counts once its whole body is there, and none comes out of a cache: so it is on a phone. */
async function exchange(url: string, method: string, headers: Headers, signal: AbortSignal, body?: string) {
  const init = { method, headers: sendableHeaders(headers), body, signal, cache: 'no-store' } as const;
  const askedAt = Date.now();
  const address = reachableAddress(url);
  const response = await fetch(address, init);
  // Hosts have clocks of their own, which may differ by more than the lock waits.
  if (address.startsWith(hostAddress('TROfficeApi'))) noteServerClock(response.headers, askedAt);
  return new Reply(response.status, await response.text());
}

function readText(text: string): unknown {
  if (text === '') return null;
  try {
    return withoutNulls(JSON.parse(text));
  } catch {
    return text;
  }
}

async function envelopeOf(
  send: (signal: AbortSignal) => Promise<Reply>,
  timeout?: number,
): Promise<TransportEnvelope> {
  const connection = new AbortController();
  const result = await raceTimeout(send(connection.signal), timeout);
  if (result instanceof Reply) return { message: readText(result.text), code: result.status };
  // A browser has six connections to a server: one that nobody waits for any more would be missing to the others.
  connection.abort();
  return { message: result, code: (result as any)?.code || 408 };
}

const post =
  (defaults: Headers): Transport =>
  ({ url, body }, { headers, timeout } = {}) =>
    envelopeOf((signal) => exchange(url, 'POST', mergeHeaders(defaults, headers), signal, body), timeout);

/** The body holds the query. `noHead` leaves out the sign-in and the query, `noHeadAll` every header. */
async function get({ url, body }: RequestRecord, callerHeaders: Headers | undefined, signal: AbortSignal) {
  const fields = body ? JSON.parse(body) : {};
  const all = mergeHeaders(jsonHeaders, callerHeaders);
  const headers = fields.noHead ? withoutHeader(all, 'Authorization') : all;
  const address = fields.noHead ? url : appendQuery(url, fields);
  return exchange(address, 'GET', fields.noHeadAll ? {} : headers, signal);
}

/** Sends one request and always answers with an envelope, also when there was no reply. */
export const HTTPRequest = {
  sendGetJSON: (request, { headers, timeout } = {}) =>
    envelopeOf((signal) => get(request, headers, signal), timeout),
  sendPostJSON: post(jsonHeaders),
  sendPostForm: post(formHeaders),
  sendPostFile: post(fileHeaders),
} satisfies Record<string, Transport>;
