/*
 * Keeps the topics of a circle: saving, deleting, pinning and ordering them. Each route works on
 * the records that circleOf holds for the world, and returns a refusal before it changes anything.
 * Creator and administrator share the right to edit, while pinning and sorting belong to
 * administrators. Pins are plain numbers on the topics, given by TopTopic and renumbered from 0 by
 * SortTopTopic.
 */
import { ok, type Routes, refuse } from '../types';
import { notify } from './notices';
import { circleOf, isCircleAdmin, newId, nowText, topicsInOrder } from './store';

const GONE = '该话题已被作者或管理员删除';

export function topicEditing({ on }: Routes) {
  on('TROfficeApi', 'POST Circle/SaveTopic', ({ world, user, body }) => {
    const { ID, title, Desc: desc, Img: img } = body ?? {};
    const { topics } = circleOf(world);
    if (!title || !desc) return refuse('请填写话题标题和描述');
    // The id test lets a topic keep its own title when it is edited. A new topic has no ID, so any
    // equal title refuses it.
    if (topics.some((topic) => topic.title === title && topic.id !== ID)) return refuse('该话题已存在');
    if (!ID) {
      const creator = user!.id;
      const createTime = nowText(world);
      topics.push({ id: newId(), title, desc, img, creator, createTime, validStatus: true });
      return ok();
    }
    const topic = topics.find(({ id }) => id === ID);
    if (!topic) return refuse(GONE);
    if (topic.creator !== user!.id && !isCircleAdmin(user)) return refuse('您无权修改此话题');
    Object.assign(topic, { title, desc, img });
    return ok();
  });
  on('TROfficeApi', 'POST Circle/DeleteTopic', ({ world, user, body }) => {
    const records = circleOf(world);
    const topic = records.topics.find(({ id }) => id === body?.id);
    if (!topic) return refuse(GONE);
    // The caller's flag picks the test: with isAdmin the user must be an administrator, without it
    // the creator. An administrator who leaves it out cannot delete another's topic.
    if (body.isAdmin ? !isCircleAdmin(user) : topic.creator !== user!.id) return refuse('您无权删除此话题');
    // This puts a new array into the records, so they must not be destructured into `topics` here
    // as in the other routes.
    records.topics = records.topics.filter((each) => each !== topic);
    if (body.isAdmin)
      notify(world, topic.creator, {
        messageTitleName: '话题删除',
        messageContent: `您的话题“${topic.title}”已被管理员删除，原因：${body.Cause}`,
      });
    return ok();
  });
  on('TROfficeApi', 'GET Circle/TopTopic', ({ world, user, query }) => {
    const { topics } = circleOf(world);
    const topic = topics.find(({ id }) => id === query.id);
    if (!topic) return refuse(GONE);
    if (!isCircleAdmin(user)) return refuse('您无权置顶话题');
    // The leading -1 makes the first pin 0. With pins 0 and 2 the next is 3; gaps do no harm,
    // since only the order counts.
    const last = Math.max(-1, ...topics.map(({ pinned }) => pinned ?? -1));
    topic.pinned = query.flag === '1' ? last + 1 : undefined;
    return ok();
  });
  // The body is the list of their ids.
  on('TROfficeApi', 'POST Circle/SortTopTopic', ({ world, user, body }) => {
    if (!isCircleAdmin(user)) return refuse('您无权调整话题顺序');
    if (!Array.isArray(body)) return refuse('参数有误');
    const pinned = topicsInOrder(world).filter((topic) => topic.pinned !== undefined);
    // Ids that were not sent share the place after the last one, and the stable sort keeps their
    // order. Pinned A, B, C with [C, A] sent get places 1, 2, 0 and end as C, A, B.
    const place = (id: string) => (body.includes(id) ? body.indexOf(id) : body.length);
    for (const [at, topic] of pinned.toSorted((a, b) => place(a.id) - place(b.id)).entries())
      topic.pinned = at;
    return ok();
  });
}
