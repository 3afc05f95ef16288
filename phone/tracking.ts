import { hostAddress, isConnected } from '@app/services/config/settings';
import type { TrackingClient, TrackingEvent } from '@app/services/native/types';
import { delMany, set, values } from 'idb-keyval';
import { AppState } from './appState';
import { lateStore } from './lateStore';
import { AppDeviceInfo } from './profile';
import { randomUUID } from './uuid';

/** The longest that an event waits for others to travel with, and a batch for its answer. */
const LONGEST_WAIT_MS = 30_000;
/** How much of a running stay is lost at most when the app is ended. */
const SAVE_EVERY_MS = 10_000;
const LARGEST_BATCH = 100;
/** The service cannot read a batch, now or later: it must not keep the newer events from it for good. */
const refusals = [400, 413, 422];

/** Events that the service has not confirmed. */
const unsent = lateStore('tracking', 'events');

interface Stay {
  name: string;
  data?: Record<string, any>;
  began: number;
  savedAt: number;
}
const stays = new Map<string, Stay>();

let batchSize = 10;
let waiting = 0;
let timer: ReturnType<typeof setTimeout> | undefined;
let uploading = false;

async function upload() {
  clearTimeout(timer);
  timer = undefined;
  if (uploading) return;
  uploading = true;
  waiting = 0;
  try {
    const events = (await values<TrackingEvent>(unsent)).slice(0, LARGEST_BATCH);
    if (!events.length) return;
    const response = await fetch(`${hostAddress('Tracking')}/events`, {
      method: 'POST',
      // Outlives a page that is being closed.
      keepalive: document.visibilityState === 'hidden',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ device: AppDeviceInfo.DeviceId, events }),
      signal: AbortSignal.timeout(LONGEST_WAIT_MS),
    });
    if (response.ok || refusals.includes(response.status))
      await delMany(
        events.map((event) => event.id),
        unsent,
      );
  } catch {
    // Kept for the next batch.
  } finally {
    uploading = false;
    if (waiting) plan();
  }
}

function plan() {
  if (waiting >= batchSize) void upload();
  else timer ??= setTimeout(upload, LONGEST_WAIT_MS);
}

/** Nobody waits for it, and it fails to nobody. */
function record(event: TrackingEvent) {
  // They would pile up.
  if (!isConnected('Tracking')) return;
  set(event.id, event, unsent).then(
    () => {
      waiting += 1;
      plan();
    },
    () => {},
  );
}

function stayEvent(id: string, { name, data, began }: Stay): TrackingEvent {
  const duration = Math.round((Date.now() - began) / 1000);
  return { id, type: 'duration', eventData: { ...data, name, began, duration } };
}

export const Tracking: TrackingClient = {
  setOptions({ numbersBeginUpload }) {
    batchSize = numbersBeginUpload ?? batchSize;
  },
  trackFunction(name, data) {
    record({ id: randomUUID(), type: 'function', eventData: { ...data, name, at: Date.now() } });
  },
  beginDuration(name, data) {
    const id = randomUUID();
    stays.set(id, { name, data, began: Date.now(), savedAt: 0 });
    return id;
  },
  endDuration(id) {
    const stay = id && stays.get(id);
    if (!stay) return;
    stays.delete(id);
    record(stayEvent(id, stay));
  },
  send: record,
  sendFree: record,
  startPreCheck({ period }, callback) {
    const saved = new Set<string>();
    setInterval(() => {
      for (const [id, stay] of stays) {
        if (Date.now() - stay.savedAt < SAVE_EVERY_MS) continue;
        stay.savedAt = Date.now();
        saved.add(id);
        callback('save', id, stayEvent(id, stay));
      }
      for (const id of saved) {
        if (stays.has(id)) continue;
        saved.delete(id);
        callback('delete', id);
      }
    }, period);
  },
};

/** What cannot be sent when the app is left goes out with the first events of the next run. */
export function sendWhenLeaving() {
  AppState.addEventListener('change', (state) => {
    if (state === 'background') void upload();
  });
}
