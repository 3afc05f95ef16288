import { clearFaults, clearServerLog, failNext, serverLog } from '@tests/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { hostAddress } from '../config';
import { HTTPRequest, toQueryString } from './HTTPRequest';
import { timedRequests } from './timedRequests';
import { resetForTest, timeoutFactor } from './timeoutRace';

const url = `${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/Health/Check`;

beforeEach(async () => {
  resetForTest();
  await clearFaults();
  await clearServerLog();
});
afterEach(() => vi.useRealTimers());

test('the fields of a GET call reach the server as they were given', async () => {
  const body = {
    b: 'R&D #1 + 100%',
    a: 1,
    empty: '',
    list: ['x', 2],
    off: false,
    none: null,
    lines: '一\n二 ',
    ready: '%E4%B8%80',
  };
  await HTTPRequest.sendGetJSON({ url, body: JSON.stringify(body) });
  await HTTPRequest.sendGetJSON({ url: `${url}?key=a`, body: '{"b":"c"}' });
  const [first, second] = await serverLog('Health/Check');
  expect(Object.entries(first.query)).toEqual([
    ['b', 'R&D #1 + 100%'],
    ['a', '1'],
    ['empty', ''],
    ['list', 'x,2'],
    ['off', 'false'],
    ['none', 'null'],
    ['lines', '一\n二 '],
    ['ready', '一'],
  ]);
  expect(second.query).toEqual({ key: 'a', b: 'c' });
});

test('flags of a GET call leave out the sign-in or every header', async () => {
  const headers = { Authorization: 'Bearer x', 'User-Agent': 'the-app', accept: 'text/plain' };
  for (const body of ['{"a":1}', '{"noHead":true,"a":1}', '{"noHeadAll":true}'])
    await HTTPRequest.sendGetJSON({ url, body }, { headers });
  const log = await serverLog('Health/Check');
  expect(log.map((entry) => [entry.query, 'authorization' in entry.headers])).toEqual([
    [{ a: '1' }, true],
    [{}, false],
    [{ noHeadAll: 'true' }, false],
  ]);
  expect(log.map((entry) => entry.headers['user-agent'] === 'the-app')).toEqual([true, true, false]);
  expect(log[0].headers.accept).toBe('text/plain');
});

test.each([
  [{ b: ['z', 'a'], a: 'x y', gone: undefined }, 'a=x%20y&b=a&b=z'],
  [{ a: 1, b: [], c: "(*)'&=" }, "a=1&&c=(*)'%26%3D"],
  [{ cut: '😀'.slice(0, 1) }, 'cut=%EF%BF%BD'],
  [undefined, ''],
])('form encoding of %o', (fields, expected) => {
  expect(toQueryString(fields)).toBe(expected);
});

test.each([
  [{ body: 'null' }, 200, null, true],
  [{ body: '123' }, 200, 123, true],
  [{ body: '{"a":' }, 200, '{"a":', true],
  [{ kind: 'empty' as const }, 200, null, true],
  [{ status: 204, kind: 'empty' as const }, 204, null, true],
  [{ status: 201, body: '{"a":1}' }, 201, { a: 1 }, false],
  [{ status: 401, body: '{"a":1}' }, 401, { a: 1 }, false],
])('reply %o', async (fault, code, message, accepted) => {
  await failNext('Health/Check', fault);
  const answer = await new Promise((resolve) =>
    timedRequests.sendGetRequest(
      url,
      undefined,
      {},
      (envelope) => resolve([true, envelope]),
      (envelope) => resolve([false, envelope]),
    ),
  );
  expect(answer).toEqual([accepted, { code, message }]);
});

test('a cut connection is answered with code 408 and the error', async () => {
  await failNext('Health/Check', { kind: 'cut' });
  const { code, message } = await HTTPRequest.sendPostJSON({ url, body: '{}' });
  expect([code, message instanceof Error]).toEqual([408, true]);
});

test('calls whose time is up leave their connections to the others', async () => {
  await failNext('Health/Check', { kind: 'silent', times: 6 });
  const calls = Array.from({ length: 6 }, () =>
    HTTPRequest.sendPostJSON({ url, body: '{}' }, { timeout: 300 }),
  );
  expect((await Promise.all(calls)).map(({ code }) => code)).toEqual(Array(6).fill(408));
  await failNext('Health/Check', { body: '{}' });
  expect(await HTTPRequest.sendGetJSON({ url, body: '' }, { timeout: 2000 })).toMatchObject({ code: 200 });
});

test('an exception of the success handler reaches the failure handler, and its own reaches it once more', async () => {
  const seen: unknown[] = [];
  await new Promise<void>((resolve) =>
    timedRequests.sendGetRequest(
      url,
      undefined,
      {},
      () => {
        throw 'first';
      },
      (error) => {
        seen.push(error);
        resolve();
        throw 'second';
      },
    ),
  );
  expect(seen).toEqual(['first']);
});

const timedOut = {
  code: 408,
  message: { TypeError: 'HTTP Error 408 - Request Timeout', code: 408, message: 'time out' },
};

/** Sends a call that the server is slow to answer; the clock is `elapsed` further when the timer fires. */
async function timerFires(timer: number, elapsed: number, timeout = 30_000) {
  await failNext('Health/Check', { delay: 500 });
  const now = Date.now();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], now });
  let answer: unknown = 'waits';
  void HTTPRequest.sendGetJSON({ url, body: '' }, { timeout }).then((envelope) => (answer = envelope));
  vi.setSystemTime(now + elapsed - timer);
  await vi.advanceTimersByTimeAsync(timer - 1);
  expect(answer).toBe('waits');
  await vi.advanceTimersByTimeAsync(1);
  vi.useRealTimers();
  return answer;
}

test('time-outs follow the clock when the timers do not', async () => {
  expect(await timerFires(30_000, 30_000)).toEqual(timedOut);
  expect(timeoutFactor()).toBe(1);

  // The phone slept: the timer came too late to say anything about this call.
  expect(await timerFires(30_000, 60_000)).toBe('waits');
  expect(timeoutFactor()).toBe(0.5);
  expect(await timerFires(15_000, 15_000)).toEqual(timedOut);
  expect(timeoutFactor()).toBe(0.5);

  expect(await timerFires(15_000, 12_000)).toBe('waits');
  expect(timeoutFactor()).toBe(1.25);
});

test('a clock that was set back or far ahead leaves working time-outs', async () => {
  expect(await timerFires(30_000, -3_600_000)).toEqual(timedOut);
  expect(timeoutFactor()).toBe(1);
  expect(await timerFires(30_000, 1e13)).toBe('waits');
  expect(await timerFires(300, 300)).toBe('waits');
  expect(timeoutFactor()).toBeCloseTo(1);
});
