import { EnterpriseCircleApi } from '@app/services/api/EnterpriseCircleApi';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import type { CirclePost } from '../records';

type Liked = Pick<CirclePost, 'id' | 'myIsLike' | 'likeTotal'>;

/** What the user wants of posts whose likes are on their way. */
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
  const isUnderway = wishes.has(id);
  wishes.set(id, !before);
  show(post, !before);
  if (isUnderway) return false;
  let known = before;
  const count = (post.likeTotal ?? 0) - (before ? 1 : 0);
  try {
    while (wishes.get(id) !== known) {
      const wish = wishes.get(id)!;
      await ask({ url: EnterpriseCircleApi.myLike, by: 'post', body: { RelationID: id, ValidStatus: wish } });
      known = wish;
    }
  } catch {
    eventBus.emit('circlePostChanged', { id, myIsLike: known, likeTotal: count + (known ? 1 : 0) });
  }
  wishes.delete(id);
  if (known === before) return false;
  eventBus.emit('requestMinedata');
  return true;
}
