import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { TrackingEvent } from '@app/services/native/types';

const KEY = 'tavrinPrecheckStorageKey';
const PERIOD = 1000;

function replay(event: TrackingEvent) {
  const kind = event.type ?? event.eventData?.type;
  const copy = { ...event, dataSourceFrom: 'backup' };
  if (kind === 'duration' || kind === 'background') host.Tracking.send(copy);
  else if (kind === 'loading') host.Tracking.sendFree(copy);
}

/** Stays that the last run could not end are reported now; from here on the running ones are written down. */
export async function backUpTracking() {
  host.Tracking.setOptions({ numbersBeginUpload: 1 });
  const { storageUtil } = globals;
  const left = await storageUtil.getValue<Record<string, TrackingEvent>>(KEY).catch(() => ({}));
  for (const event of Object.values(left)) replay(event);
  await storageUtil.removeKey(KEY).catch(() => {});

  const running: Record<string, TrackingEvent> = {};
  host.Tracking.startPreCheck({ period: PERIOD, first: false, second: false }, (operation, id, event) => {
    if (operation === 'delete') delete running[id];
    else if (event) running[id] = event;
    storageUtil.setKeyValue(KEY, running).catch(() => {});
  });
}
