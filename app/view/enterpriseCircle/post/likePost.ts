import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { eventBus } from '@app/services/events';
import { ask, SessionEnded } from '@app/services/request/ask';
import { lastUser } from '@app/services/session/userInfo';
import type { CirclePost } from '../records';

type Liked = Pick<CirclePost, 'id' | 'myIsLike' | 'likeTotal'>;

/** What is wanted of posts whose likes are on their way, by whom and of which. */
const wishes = new Map<string, boolean>();

const show = ({ id, likeTotal = 0 }: Liked, isLiked: boolean) =>
  eventBus.emit('circlePostChanged', {
    id,
    myIsLike: isLiked,
    likeTotal: Math.max(0, likeTotal + (isLiked ? 1 : -1)),
  });

/**
 * Likes a post, or takes that back. All lists show it at once, and as it was when the server says no. Who changes his
 * mind meanwhile need not wait: the last wish is sent when the one before has arrived.
 */
export async function likePost(post: Liked): Promise<boolean> {
  const { id } = post;
  const before = !!post.myIsLike;
  const own = `${lastUser()} ${id}`;
  const isUnderway = wishes.has(own);
  wishes.set(own, !before);
  show(post, !before);
  if (isUnderway) return false;
  let known = before;
  const count = (post.likeTotal ?? 0) - (before ? 1 : 0);
  try {
    while (wishes.get(own) !== known) {
      const wish = wishes.get(own)!;
      await ask({ url: EnterpriseCircleApi.myLike, by: 'post', body: { RelationID: id, ValidStatus: wish } });
      known = wish;
    }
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
