import { globals } from '@app/services/globals';
import { today } from '@app/services/tools/days';

/** How long the app was in use on a day; the work tab counts it. */
interface AppUseRecord {
  time: string;
  /** Milliseconds. */
  time_length: number;
}

/** Milliseconds of today: what was counted yesterday earns nothing any more. */
export async function appUseToday(): Promise<number> {
  const stored = await globals.storageUtil
    .getValue<string>(`appUse${globals.userInfo?.logonName ?? ''}`)
    .catch(() => undefined);
  if (!stored) return 0;
  try {
    const { time, time_length }: AppUseRecord = JSON.parse(stored);
    return time === today() ? Number(time_length) || 0 : 0;
  } catch {
    globals.publicToast.log('不是严格的json字符串解析失败');
    return 0;
  }
}

interface AppUseProgress {
  /** How many of the three marks are reached. */
  tiers: 0 | 1 | 2 | 3;
  /** Length of the filled part of a track. */
  fill: number;
  /** What the last mark is worth. */
  points?: number;
}

/** How far so many minutes of use have led. The first mark takes eleven whole minutes. */
export function appUseProgress(minutes: number, track: number): AppUseProgress {
  const fill = ((minutes - 10) * track) / 20;
  if (minutes < 11) return { tiers: 0, fill: 0 };
  if (minutes < 20.1) return { tiers: 1, fill, points: 4 };
  if (minutes < 30) return { tiers: 2, fill, points: 10 };
  return { tiers: 3, fill: track, points: 20 };
}
