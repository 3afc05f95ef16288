import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { eventBus } from '@app/services/events';
import { ask, SessionEnded } from '@app/services/request/ask';
import { lastUser } from '@app/services/session/userInfo';
import type { CircleComment, CirclePost } from '../records';

type Liked = Pick<CirclePost, 'id' | 'myIsLike' | 'likeTotal'>;

/** What is wanted of posts whose likes are on their way, by whom and of which. */
const wishes = new Map<string, boolean>();

const ownOf = ({ id }: Liked) => `${lastUser()} ${id}`;

/** The same post or comment as the user wants it, counted with his like. */
export function withLike<T extends Pick<CircleComment, 'myIsLike' | 'likeTotal'>>(
  record: T,
  isLiked: boolean,
): T {
  const { myIsLike, likeTotal } = record;
  if (!!myIsLike === isLiked) return record;
  return {
    ...record,
    myIsLike: isLiked,
    likeTotal: Math.max(0, Number(likeTotal ?? 0) + (isLiked ? 1 : -1)),
  };
}

/** What the server tells of a post while a like is still on its way there. */
export const asWished = <T extends Liked>(post: T) =>
  withLike(post, wishes.get(ownOf(post)) ?? !!post.myIsLike);

/**
 * Likes a post, or takes that back. All lists show it at once, and as it was when the server says no. Who changes his
 * mind meanwhile need not wait: the last wish is sent when the one before has arrived.
 */
export async function likePost(post: Liked): Promise<boolean> {
  const { id } = post;
  const before = !!post.myIsLike;
  const own = ownOf(post);
  const isUnderway = wishes.has(own);
  wishes.set(own, !before);
  const { myIsLike, likeTotal } = withLike(post, !before);
  eventBus.emit('circlePostChanged', { id, myIsLike, likeTotal });
  if (isUnderway) return false;
  let known = before;
  const count = (post.likeTotal ?? 0) - (before ? 1 : 0);
  try {
    while (wishes.get(own) !== known) {
      const wish = wishes.get(own)!;
      await ask({ url: EnterpriseCircleApi.myLike, by: 'post', body: { RelationID: id, ValidStatus: wish } });
      known = wish;
    }
    // A list that was asked for before asks again.
    eventBus.emit('circlePostChanged', { id, myIsLike: known });
  } catch (problem) {
    // After a sign-out the lists are somebody else's.
    if (!(problem instanceof SessionEnded))
      eventBus.emit('circlePostChanged', { id, myIsLike: known, likeTotal: count + (known ? 1 : 0) });
  }
  wishes.delete(own);
  if (known === before) return false;
  eventBus.emit('requestMinedata');
  return true;
}
