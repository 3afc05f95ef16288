/*
 * Shows one post with everything said about it, and takes new comments. Likes, comments and
 * replies are kept apart from the post and are joined here by id at each request, so nothing has
 * to be updated on the post when one is added.
 */
import { ok, type Routes, refuse } from '../types';
import {
  authorOf,
  circleOf,
  commentsOf,
  isCircleAdmin,
  likesOf,
  nameOf,
  newId,
  nowText,
  postOf,
  sentPost,
} from './store';

/** A post with its comments and likes. */
export function comments({ on }: Routes) {
  // Likes are looked up by post id for the post and by comment id for its comments, so the two
  // kinds of id must not coincide.
  on('TROfficeApi', 'GET Circle/GetActiveDetail', (call) => {
    const { world, user, query } = call;
    const post = postOf(world, query.id);
    if (!post) return refuse('该动态已被作者或管理员删除');
    return ok({
      ...sentPost(call, post),
      isAdmin: isCircleAdmin(user),
      liks: [...likesOf(world, post.id).keys()].map((creator) => ({
        creator,
        creatorName: nameOf(world, creator),
      })),
      comments: commentsOf(world, post.id).map(({ id, content, createTime, ...author }) => ({
        ...authorOf(world, author, user!),
        id,
        aid: post.id,
        content,
        createTime,
        likeTotal: likesOf(world, id).size,
        myIsLike: likesOf(world, id).has(user!.id),
        replys: circleOf(world)
          .replies.filter(({ commentId }) => commentId === id)
          .map((reply) => {
            // The name comes from authorOf and not from the record, since it depends on who is
            // looking.
            const { creator, creatorName } = authorOf(world, reply, user!);
            return {
              id: reply.id,
              aid: post.id,
              cid: id,
              creator,
              viewName: `${creatorName}:${reply.to}`,
              content: reply.content,
              validStatus: true,
            };
          }),
      })),
    });
  });
  on('TROfficeApi', 'POST Circle/SaveComment', ({ world, user, query, body }) => {
    const post = postOf(world, body?.ParentID ?? query.id);
    if (!post) return refuse('该动态已被作者或管理员删除');
    // Blank text is refused, but accepted text is stored with its spaces as typed.
    if (!body?.Content?.trim()) return refuse('请输入评论内容');
    circleOf(world).comments.push({
      id: newId(),
      postId: post.id,
      creator: user!.id,
      anonymous: body.Anonymous === true,
      content: body.Content,
      createTime: nowText(world),
    });
    return ok();
  });
}
