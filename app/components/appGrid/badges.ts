import { globals } from '@app/services/globals';

/** Number at an app's icon, from the counts in the user's record. */
export function badgeOf(appKey?: string): number {
  const { voteCount, circleCount, delvarine } = globals.userInfo ?? {};
  if (appKey === 'ballot') return voteCount || 0;
  if (appKey === 'enterpriseCircleHome') return circleCount || 0;
  if (appKey === 'learn') return delvarine || 0;
  return 0;
}
