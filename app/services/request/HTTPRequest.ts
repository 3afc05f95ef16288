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
async function exchange(url: string, method: string, headers: Headers, body?: string) {
  const init = { method, headers: sendableHeaders(headers), body, cache: 'no-store' } as const;
  const response = await fetch(reachableAddress(url), init);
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

async function envelopeOf(request: Promise<Reply>, timeout?: number): Promise<TransportEnvelope> {
  const result = await raceTimeout(request, timeout);
  if (result instanceof Reply) return { message: readText(result.text), code: result.status };
  return { message: result, code: (result as any)?.code || 408 };
}

const post =
  (defaults: Headers): Transport =>
  ({ url, body }, { headers, timeout } = {}) =>
    envelopeOf(exchange(url, 'POST', mergeHeaders(defaults, headers), body), timeout);

/** The body holds the query. `noHead` leaves out the sign-in and the query, `noHeadAll` every header. */
async function get({ url, body }: RequestRecord, callerHeaders?: Headers) {
  const fields = body ? JSON.parse(body) : {};
  const all = mergeHeaders(jsonHeaders, callerHeaders);
  const headers = fields.noHead ? withoutHeader(all, 'Authorization') : all;
  return exchange(fields.noHead ? url : appendQuery(url, fields), 'GET', fields.noHeadAll ? {} : headers);
}

/** Sends one request and always answers with an envelope, also when there was no reply. */
export const HTTPRequest = {
  sendGetJSON: (request, { headers, timeout } = {}) => envelopeOf(get(request, headers), timeout),
  sendPostJSON: post(jsonHeaders),
  sendPostForm: post(formHeaders),
  sendPostFile: post(fileHeaders),
} satisfies Record<string, Transport>;
