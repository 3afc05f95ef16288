/*
 * Runs the tracking client against the test server and reads its requests back from the server's
 * log. The first test steers uploads with a batch size of two and makes chosen requests fail. The
 * second watches save and delete calls fill and empty a map.
 */
import { host } from '@app/services/native/host';
import type { TrackingEvent } from '@app/services/native/types';
import { failNext, serverLog } from '@tests/server';
import { expect, test } from 'vitest';

const { Tracking } = host;
const namesOf = (events: TrackingEvent[]) => events.map((event) => event.eventData?.name).sort();

test('events travel together, and what the server did not take goes with the next ones', async () => {
  // The second stored event starts an upload; a lone one would wait for the timer.
  Tracking.setOptions({ numbersBeginUpload: 2 });
  await failNext('events', { status: 500 });
  Tracking.trackFunction('设置');
  expect(await serverLog('events')).toEqual([]);
  Tracking.trackFunction('开启语音');
  await expect.poll(() => serverLog('events')).toHaveLength(1);

  Tracking.endDuration(Tracking.beginDuration('资讯'));
  Tracking.trackFunction('版本检查');
  await expect.poll(() => serverLog('events')).toHaveLength(2);
  const [, second] = await serverLog('events');
  // Two events of the failed batch and two new ones make four.
  expect(namesOf(second.body.events)).toEqual(['开启语音', '版本检查', '设置', '资讯'].sort());

  // What the service cannot read does not go again.
  await failNext('events', { status: 400 });
  for (const [at, name] of ['签到', '备忘录'].entries()) {
    Tracking.trackFunction(name);
    Tracking.trackFunction(name);
    await expect.poll(() => serverLog('events')).toHaveLength(3 + at);
  }
  // The fourth request holds no 签到, so the refused batch was dropped.
  expect(namesOf((await serverLog('events'))[3].body.events)).toEqual(['备忘录', '备忘录']);
});

test('a running stay is handed out for safe keeping until it has ended', async () => {
  const kept = new Map<string, TrackingEvent | undefined>();
  Tracking.startPreCheck({ period: 20, first: false, second: false }, (operation, id, event) => {
    if (operation === 'save') kept.set(id, event);
    else kept.delete(id);
  });
  const id = Tracking.beginDuration('登录时长');
  await expect.poll(() => kept.get(id)?.eventData?.name).toBe('登录时长');
  // Ending removes the stay, and the next tick reports the deletion.
  Tracking.endDuration(id);
  await expect.poll(() => kept.size).toBe(0);
});
