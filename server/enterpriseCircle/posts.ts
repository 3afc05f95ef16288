/*
 * Answers the requests that publish, list, delete and like posts, and those that count and list
 * what others made of them. The handlers work on the records that `circleOf` keeps for the world,
 * and check a request before they change anything. Lists leave out deleted posts first, then cut a
 * page, and only then turn its rows into what the reader may see.
 */
import { ok, type Routes, refuse } from '../types';
import {
  addPost,
  authorOf,
  circleOf,
  commentsOf,
  isCircleAdmin,
  like,
  likesOf,
  nowText,
  pageAt,
  pageBefore,
  postOf,
  receivedBy,
  sentPost,
} from './store';

/** Publishing, the feed, what was received, and likes. */
export function posts({ on }: Routes) {
  on('TROfficeApi', 'GET Circle/GetCircleGlobalConfig', () =>
    ok({ activeIsAnonymous: true, commentIsAnonymous: true, isCreateTopic: true }),
  );
  on('TROfficeApi', 'GET Circle/GetActives', (call) => {
    const all = circleOf(call.world).posts.filter(({ isDeleted }) => !isDeleted);
    return ok({
      data: pageBefore(call, all).map((post) => sentPost(call, post)),
      isAdmin: isCircleAdmin(call.user),
    });
  });
  // Finds anonymous posts too, since the author's id is stored with them and hidden only when they
  // are sent.
  on('TROfficeApi', 'GET Circle/GetMyActives', (call) => {
    const own = circleOf(call.world).posts.filter(
      ({ creator, isDeleted }) => creator === call.user!.id && !isDeleted,
    );
    return ok(pageBefore(call, own).map((post) => sentPost(call, post)));
  });
  on('TROfficeApi', 'GET Circle/ActiveExists', ({ world, query }) =>
    ok(postOf(world, query.id) !== undefined),
  );
  on('TROfficeApi', 'POST Circle/SaveActive', ({ world, user, body }) => {
    const { Content, Anonymous, Imgs, CircleIDs, TopicIDs, ResourceType, modelJson, FirstAID, ActiveIDs } =
      body ?? {};
    if (!Content) return refuse('请输入动态内容');
    if (FirstAID && !postOf(world, FirstAID)) return refuse('该动态已被作者或管理员删除');
    // `firstId` stays undefined for a post that forwards nothing. Only a real `true` makes it
    // anonymous.
    addPost(world, {
      creator: user!.id,
      content: Content,
      anonymous: Anonymous === true,
      imgs: Imgs ?? [],
      resourceType: ResourceType === true,
      modelJson: modelJson ?? null,
      topicIds: TopicIDs ?? [],
      circleIds: CircleIDs ?? [],
      firstId: FirstAID,
      forwardIds: ActiveIDs ?? [],
    });
    return ok(null, '发布成功');
  });
  on('TROfficeApi', 'POST Circle/DeleteActive', ({ world, user, body }) => {
    const post = postOf(world, body?.id);
    // Also ends a request without a body, so `body` can be read freely below.
    if (!post) return refuse('该动态已被作者或管理员删除');
    // The flag from the request only picks the rule; the right itself is looked up for the user.
    if (body.isAdmin ? !isCircleAdmin(user) : post.creator !== user!.id) return refuse('您无权删除此动态');
    // Marked, not removed: `sentPost` still finds it by id when a forward quotes it.
    post.isDeleted = true;
    return ok();
  });
  // Posts and comments alike.
  on('TROfficeApi', 'POST Circle/MyLike', ({ world, user, body }) => {
    const { RelationID: id, ValidStatus: isLiked } = body ?? {};
    const records = circleOf(world);
    if (!postOf(world, id) && !records.comments.some((comment) => comment.id === id))
      return refuse('该动态已被作者或管理员删除');
    // Without a time the like is taken back. Liking twice keeps the first time.
    like(records, id, user!.id, isLiked ? nowText(world) : undefined);
    return ok(true);
  });
  on('TROfficeApi', 'GET Circle/GetMyCLTotal', ({ world, user }) => {
    const own = circleOf(world).posts.filter(({ creator, isDeleted }) => creator === user!.id && !isDeleted);
    const total = (count: (id: string) => number) => own.reduce((sum, { id }) => sum + count(id), 0);
    return ok({
      commentTotal: total((id) => commentsOf(world, id).length),
      likeTotal: total((id) => likesOf(world, id).size),
    });
  });
  on('TROfficeApi', 'GET Circle/MyReceiveMsg', (call) => {
    const { world, user, query } = call;
    // A missing type becomes NaN and counts like 0: everything is wanted.
    const type = Number(query.type);
    // Only the full list resets the number of unseen entries; a list of one kind leaves it.
    if (!type) circleOf(world).seen.set(user!.id, nowText(world));
    // 2 wants likes, any other number but 0 comments and replies.
    const wanted = receivedBy(call).filter(({ isLike }) => !type || isLike === (type === 2));
    return ok(
      pageAt(call, wanted).map(({ post, content, createTime, ...author }) => {
        const { topics, circles, forwards, ...about } = sentPost(call, post);
        return {
          ...authorOf(world, author, user!),
          id: post.id,
          content,
          createTime,
          aCreatorName: about.creatorName,
          aContent: about.content,
          topics,
          forwards,
          circles,
        };
      }),
    );
  });
}
