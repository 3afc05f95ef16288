import { globals } from '@app/services/globals';
import { today } from '@app/services/tools/days';
import type { RankEntry, SportInfo } from '../records';

/** Likes of the user's own steps, once the user has changed them. */
let sportThumb: number | undefined;
let countedFor = '';
const userToday = () => `${globals.userInfo?.logonName} ${today()}`;

/** The entry as the user has just liked it, or no longer. */
export function withLike(entry: RankEntry, isThumbed: boolean): RankEntry {
  if (entry.isThumbed === isThumbed) return entry;
  return { ...entry, isThumbed, thumbs: (entry.thumbs ?? 0) + (isThumbed ? 1 : -1) };
}

/** An entry that bears the user's name tells how many likes the user has. */
export function noteOwnLikes({ name, thumbs }: RankEntry) {
  if (name !== globals.userInfo?.displayName) return;
  sportThumb = thumbs;
  countedFor = userToday();
}

/** Nobody sees those of another day, or of who was signed in before. */
export const ownLikes = (info: SportInfo | undefined) =>
  (countedFor === userToday() ? sportThumb : undefined) ?? info?.thumbs ?? 0;
