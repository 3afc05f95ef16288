import { globals } from '@app/services/globals';

let latest: Promise<unknown> = Promise.resolve();

/** Adds to what the points page will show as newly earned; one after the other, so that none is lost. */
export function raisePointsMarker(points: number): Promise<unknown> {
  const { storageUtil, userInfo } = globals;
  const key = `integralIncreased${userInfo?.logonName ?? ''}`;
  const add = async () => {
    const before = await storageUtil.getValue<number>(key).catch(() => 0);
    await storageUtil.setKeyValue(key, (Number(before) || 0) + points);
  };
  latest = latest.then(add).catch(() => undefined);
  return latest;
}
