import { globals } from '@app/services/globals';
import dayjs from 'dayjs';

declare module '@app/services/globals' {
  interface Globals {
    /** Key of the record of the minutes that the app was used. */
    appUseData?: string;
  }
}

const MINUTE = 60_000;

interface AppUse {
  time: string;
  time_length: number;
}

/** A record that cannot be read stays as it is. */
export function nextUse(stored: string | undefined, today: string): string | undefined {
  if (stored === undefined) return JSON.stringify({ time: today, time_length: 0 });
  try {
    const { time, time_length }: AppUse = JSON.parse(stored);
    return JSON.stringify({ time: today, time_length: time === today ? time_length + MINUTE : MINUTE });
  } catch {
    return undefined;
  }
}

async function setUseAppTime() {
  const key = `appUse${globals.userInfo?.logonName ?? ''}`;
  globals.appUseData = key;
  const stored = await globals.storageUtil.getValue<string>(key).catch(() => undefined);
  const next = nextUse(stored, dayjs().format('YYYY-MM-DD'));
  if (next) await globals.storageUtil.setKeyValue(key, next).catch(() => {});
}

/** Counts the minutes of use; the answer ends it. */
export function countAppUse() {
  const timer = setInterval(setUseAppTime, MINUTE);
  return () => clearInterval(timer);
}
