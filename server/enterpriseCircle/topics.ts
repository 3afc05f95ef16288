/*
 * Answers the reading side of the circle's topics: the paged list, the user's own topics, and one
 * topic with its posts. Records pass through sentTopic or sentPost before they leave. The main
 * list pages by position, the other two through the paging helpers of the store.
 */
import { ok, type Routes, refuse } from '../types';
import {
  circleOf,
  isCircleAdmin,
  newestFirst,
  pageAt,
  pageBefore,
  sentPost,
  sentTopic,
  topicsInOrder,
} from './store';

export function topics({ on }: Routes) {
  on('TROfficeApi', 'GET Circle/GetTopics', (call) => {
    // The pinned ones come first, whatever their age; so the cursor is a place and not a time.
    const all = topicsInOrder(call.world);
    // A missing, zero or unreadable size becomes 10.
    const size = Number(call.query.size) || 10;
    const cursor = call.query.endTime?.replace('+', ' ').replace('T', ' ');
    // On the first page, or when no topic has that time, last is -1 and the slice starts at 0.
    // With the cursor found at 9 and size 10, it takes 10 to 19.
    const last = Number(call.query.index) ? all.findIndex(({ createTime }) => createTime === cursor) : -1;
    return ok({
      data: all.slice(last + 1, last + 1 + size).map(sentTopic),
      isAdmin: isCircleAdmin(call.user),
    });
  });
  on('TROfficeApi', 'GET Circle/GetMyTopics', (call) => {
    const own = circleOf(call.world).topics.filter(({ creator }) => creator === call.user!.id);
    return ok(pageAt(call, newestFirst(own)).map(sentTopic));
  });
  on('TROfficeApi', 'GET Circle/GetTopicDetail', (call) => {
    const { posts, topics: all } = circleOf(call.world);
    const topic = all.find(({ id }) => id === call.query.id);
    if (!topic) return refuse('该话题已被作者或管理员删除');
    const under = posts.filter(({ topicIds, isDeleted }) => !isDeleted && topicIds.includes(topic.id));
    return ok({
      topic: sentTopic(topic),
      actives: pageBefore(call, under).map((post) => sentPost(call, post)),
      isAdmin: isCircleAdmin(call.user),
    });
  });
}
