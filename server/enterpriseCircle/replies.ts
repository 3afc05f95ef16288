/*
 * Adds replies to comments, and removes comments and replies for good, unlike posts, which are
 * only marked. Removal is open to the author and to administrators of the circles. Each handler
 * looks up its target first and refuses if it is gone.
 */
import { ok, type Routes, refuse } from '../types';
import { circleOf, isCircleAdmin, newId, nowText, postOf } from './store';

/** Answers to comments, and taking back what was said. */
export function replies({ on }: Routes) {
  on('TROfficeApi', 'POST Circle/ReplyComment', ({ world, user, body }) => {
    const { AID, CID, ViewName = '', Content, Anonymous } = body ?? {};
    const { comments, replies } = circleOf(world);
    if (!postOf(world, AID)) return refuse('该动态已被作者或管理员删除');
    // The comment has to belong to the post named with it, or the reply would be counted under the
    // wrong one.
    if (!comments.some(({ id, postId }) => id === CID && postId === AID)) return refuse('该评论已被删除');
    if (!Content?.trim()) return refuse('请输入回复内容');
    replies.push({
      id: newId(),
      postId: AID,
      commentId: CID,
      to: ViewName,
      creator: user!.id,
      anonymous: Anonymous === true,
      content: Content,
      createTime: nowText(world),
    });
    return ok();
  });
  on('TROfficeApi', 'GET Circle/DeleteComment', ({ world, user, query }) => {
    // Kept whole, not taken apart, because the lists below are replaced by new ones.
    const records = circleOf(world);
    const comment = records.comments.find(({ id, postId }) => id === query.cid && postId === query.aid);
    if (!comment) return refuse('该评论已被删除');
    if (comment.creator !== user!.id && !isCircleAdmin(user)) return refuse('您无权删除此评论');
    records.comments = records.comments.filter((each) => each !== comment);
    // Replies go with their comment; left behind, they would still count in the post's total.
    records.replies = records.replies.filter(({ commentId }) => commentId !== comment.id);
    return ok();
  });
  on('TROfficeApi', 'POST Circle/DeleteReply', ({ world, user, body }) => {
    const records = circleOf(world);
    const reply = records.replies.find(({ id }) => id === body?.ID);
    if (!reply) return refuse('该回复已被删除');
    if (reply.creator !== user!.id && !isCircleAdmin(user)) return refuse('您无权删除此回复');
    records.replies = records.replies.filter((each) => each !== reply);
    return ok();
  });
}
