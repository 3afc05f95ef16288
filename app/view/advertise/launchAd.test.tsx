/*
 * Runs the launch page against the test server and counts its notices with one listener. Most
 * tests run in real time; the countdown test fakes the intervals alone, to step through the
 * seconds.
 */
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { clearFaults, failNext, serverLog, setServer } from '@tests/server';
import { startWith } from '@tests/signedOut';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import video from '../../../phone/media/files/buildingSite.webm?url';
import { LaunchAdPage } from './LaunchAdPage';

const left = vi.fn();
const request = 'Advertisement/GetListForAPPv1';
const start = () => startWith('advert', {}, undefined, { advert: async () => LaunchAdPage });

beforeEach(async () => {
  await clearFaults();
  left.mockClear();
  // Only one listener may remain, or a notice would be counted once for each earlier test.
  eventBus.removeAllListeners('AdvertiseViewShouldHide');
  eventBus.addListener('AdvertiseViewShouldHide', left);
});
afterEach(() => {
  // Also restores the clock when the countdown test fails halfway.
  vi.useRealTimers();
});

// Each row holds its title, the advert on the server and the fault of the next request, where {}
// means none. The refusal carries a picture on purpose: it must not be shown.
test.each([
  ['no advert', {}, {}],
  ['a refusal', {}, { body: { state: false, data: { images: 'poster' } } }],
  ['no data', {}, { body: { state: 1 } }],
  ['a server fault', {}, { status: 500 }],
  ['a broken picture', { images: '/none.png' }, {}],
])('%s: on at once', async (_, advert, fault) => {
  await setServer({ advert });
  if (Object.keys(fault).length) await failNext(request, fault);
  await start();
  await expect.poll(() => left.mock.calls.length).toBe(1);
});

test('the picture stays for five ticks, or until it is skipped', async () => {
  await setServer({ advert: { images: 'poster', link: 'x' } });
  // setTimeout stays real, so the page's limit for the answer and the short wait below still work.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await start();
  const button = page.getByRole('button');
  await expect.element(button).toHaveTextContent('点击跳过4');
  // The count begins when the picture is there.
  await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1));
  // The single timer may still be the limit for loading, so the picture gets a moment of real time
  // to replace it with the countdown.
  await new Promise((done) => setTimeout(done, 200));
  for (const text of [3, 2, 1, 0]) {
    vi.advanceTimersByTime(1000);
    await expect.element(button).toHaveTextContent(`点击跳过${text}`);
  }
  expect(left).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(left).toHaveBeenCalledTimes(1);
  // Nothing here takes the page away, so its button still works and sends the notice again.
  await button.click();
  expect(left).toHaveBeenCalledTimes(2);
});

test('a video shows its button once it has loaded, and leaves at its end', async () => {
  await setServer({ advert: { video: new URL(video, location.href).href } });
  await start();
  await expect.element(page.getByRole('button')).toHaveTextContent('跳过 4');
  expect(left).not.toHaveBeenCalled();
  // The end is reported by hand, without playing the video through.
  document.querySelector('video')!.dispatchEvent(new Event('ended'));
  await expect.poll(() => left.mock.calls.length).toBe(1);
});

test('a page that opens over the advert does not keep the notice from the host', async () => {
  await failNext(request, { kind: 'silent' });
  await start();
  // Waits until the request is on record as unanswered. The notice after the jump then comes from
  // unmounting, not from a reply.
  await expect.poll(async () => (await serverLog(request)).at(-1)?.status).toBe(0);
  globals.myActions.jump('login');
  await expect.poll(() => left.mock.calls.length).toBe(1);
});

test('nobody waits longer than five seconds for an answer', async () => {
  await failNext(request, { kind: 'silent' });
  const timers = vi.spyOn(globalThis, 'setTimeout');
  await start();
  // The spy only proves that the limit was set; the notice itself is awaited in real time, with
  // 6000 ms to outlast the 5000.
  await expect.poll(() => timers.mock.calls.some(([, wait]) => wait === 5000)).toBe(true);
  timers.mockRestore();
  expect(left).not.toHaveBeenCalled();
  await expect.poll(() => left.mock.calls.length, { timeout: 6000 }).toBe(1);
});
