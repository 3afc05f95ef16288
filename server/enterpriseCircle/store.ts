import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { findEmployee } from '../company/employees';
import { type Account, type Call, hasRight, type World } from '../types';
import { answerNewPosts } from './company';
import { firstRecords } from './samples';

const SECOND = 'YYYY-MM-DD HH:mm:ss';

export interface Post {
  id: string;
  creator: string;
  anonymous: boolean;
  createTime: string;
  content: string;
  imgs: string[];
  resourceType: boolean;
  modelJson: string | null;
  topicIds: string[];
  circleIds: string[];
  /** Where the chain of a forward began, and those between, nearest first. */
  firstId?: string;
  forwardIds: string[];
  /** Forwards keep what they quote. */
  isDeleted?: boolean;
  /** Nobody has read it yet. */
  isNew?: boolean;
}

interface Comment {
  id: string;
  postId: string;
  creator: string;
  anonymous: boolean;
  content: string;
  createTime: string;
}

interface Reply extends Comment {
  commentId: string;
  /** Name of the one who is answered. */
  to: string;
}

interface Topic {
  id: string;
  title: string;
  desc: string;
  img: string;
  createTime: string;
  creator: string;
  /** Place among the pinned ones. */
  pinned?: number;
  validStatus: boolean;
}

export interface Circle {
  id: string;
  title: string;
  describe: string;
  img: string;
  creator: string;
  createTime: string;
  /** User ids, the creator's too. */
  members: string[];
  find: boolean;
  agreeJoin: boolean;
}

export interface CircleRecords {
  /** All of them oldest first. */
  posts: Post[];
  comments: Comment[];
  replies: Reply[];
  topics: Topic[];
  circles: Circle[];
  /** When who liked a post or a comment. */
  likes: Map<string, Map<string, string>>;
  /** Until when each user has seen what was received. */
  seen: Map<string, string>;
  /** What is older counts as seen. */
  begun: string;
}

export function circleOf(world: World) {
  const records = world.slice<CircleRecords>('enterpriseCircle', firstRecords);
  answerNewPosts(world, records);
  return records;
}

export const nowText = (world: World) => dayjs(world.now()).format(SECOND);
export const newId = () => randomUUID().replaceAll('-', '');
export const isCircleAdmin = (user: Account | undefined) => hasRight(user, 'circle');
export const nameOf = (world: World, id: string) => findEmployee(world, id)?.displayName ?? '';
const HIDDEN = '匿名用户';

/** Who it was, as others may know it. Only the author finds the own id. */
export const authorOf = (
  world: World,
  { creator, anonymous }: Pick<Post, 'creator' | 'anonymous'>,
  user: Account,
) =>
  anonymous
    ? { creator: creator === user.id ? creator : '', creatorName: HIDDEN, anonymous }
    : { creator, creatorName: nameOf(world, creator), anonymous };

export const postOf = (world: World, id: unknown) =>
  circleOf(world).posts.find((post) => post.id === id && !post.isDeleted);

export const likesOf = (world: World, id: string) =>
  circleOf(world).likes.get(id) ?? new Map<string, string>();

export function like({ likes }: CircleRecords, id: string, userId: string, time: string | undefined) {
  const own = likes.get(id) ?? new Map<string, string>();
  likes.set(id, own);
  if (time === undefined) own.delete(userId);
  else if (!own.has(userId)) own.set(userId, time);
}

export const commentsOf = (world: World, postId: string) =>
  circleOf(world).comments.filter((comment) => comment.postId === postId);

/** Publishes; also for other features, and for a colleague in a test. */
export function addPost(world: World, post: Partial<Post> & Pick<Post, 'creator' | 'content'>): Post {
  const added: Post = {
    id: newId(),
    anonymous: false,
    createTime: nowText(world),
    imgs: [],
    resourceType: false,
    modelJson: null,
    topicIds: [],
    circleIds: [],
    forwardIds: [],
    isNew: true,
    ...post,
  };
  circleOf(world).posts.push(added);
  return added;
}

const tagsOf = <T extends { id: string; title: string }>(ids: string[], all: T[]) =>
  ids
    .flatMap((id) => all.filter((each) => each.id === id))
    .map(({ id, title }) => ({ code: id, name: title }));

/** A post as the app reads it. */
export function sentPost({ world, user }: Call, post: Post) {
  const { posts, topics, circles } = circleOf(world);
  const quoted = ({ id, content, imgs, resourceType, topicIds, ...author }: Post) => ({
    ...authorOf(world, author, user!),
    id,
    content,
    imgs,
    resourceType,
    topics: tagsOf(topicIds, topics),
  });
  const first = posts.find(({ id }) => id === post.firstId);
  const likes = likesOf(world, post.id);
  return {
    ...quoted(post),
    createTime: post.createTime,
    modelJson: post.modelJson,
    circles: tagsOf(post.circleIds, circles),
    first: first
      ? { ...quoted(first), createTime: first.createTime, circles: tagsOf(first.circleIds, circles) }
      : null,
    forwards: post.forwardIds.flatMap((id) => posts.filter((each) => each.id === id)).map(quoted),
    forwardTotal: posts.filter(
      (each) => !each.isDeleted && (each.firstId === post.id || each.forwardIds.includes(post.id)),
    ).length,
    commentTotal: commentsOf(world, post.id).length + repliesTo(world, post.id).length,
    likeTotal: likes.size,
    myIsLike: likes.has(user!.id),
  };
}

const repliesTo = (world: World, postId: string) =>
  circleOf(world).replies.filter((reply) => reply.postId === postId);

/** A circle as the app reads it. */
export function sentCircle({ world, user }: Call, circle: Circle) {
  const { members, ...rest } = circle;
  return {
    ...rest,
    creatorName: nameOf(world, circle.creator),
    members: members.map((id) => ({
      id,
      displayName: nameOf(world, id),
      objectType: 'Person',
      modifier: circle.creator,
      modifyTime: circle.createTime,
      relationCode: circle.id,
      validStatus: true,
    })),
    currentUserIsJoin: members.includes(user!.id),
  };
}

export const sentTopic = ({ pinned, ...topic }: Topic) => ({ ...topic, top: pinned !== undefined });

/** Newest first, the pinned ones in their order before them. */
export function topicsInOrder(world: World) {
  const { topics } = circleOf(world);
  const pinned = topics.filter((topic) => topic.pinned !== undefined).sort((a, b) => a.pinned! - b.pinned!);
  return [...pinned, ...newestFirst(topics.filter((topic) => topic.pinned === undefined))];
}

export const newestFirst = <T extends { createTime: string }>(rows: readonly T[]) =>
  rows.toSorted((a, b) => b.createTime.localeCompare(a.createTime));

/**
 * A page by its time cursor. What came as "+" or "%20" is a blank; the number of the page says nothing, since rows may
 * have come or gone meanwhile.
 */
export function pageBefore<T extends { createTime: string }>(
  { query }: Call,
  rows: readonly T[],
  usual = 10,
) {
  const before = (query.endTime ?? '').replace('+', ' ').replace('T', ' ');
  const isFirst = !Number(query.index);
  return newestFirst(rows)
    .filter(({ createTime }) => isFirst || !before || createTime < before)
    .slice(0, Number(query.size) || usual);
}

/** A page by its number, from 0. */
export function pageAt<T>({ query }: Call, rows: readonly T[], usual = 10) {
  const size = Number(query.size) || usual;
  const from = (Number(query.index) || 0) * size;
  return rows.slice(from, from + size);
}

/** Comments and likes of others on the user's posts, newest first. */
export function receivedBy({ world, user }: Pick<Call, 'world' | 'user'>) {
  const { posts, comments, replies, likes } = circleOf(world);
  const own = posts.filter(({ creator, isDeleted }) => creator === user!.id && !isDeleted);
  const received = own.flatMap((post) => [
    ...[...comments, ...replies]
      .filter(({ postId }) => postId === post.id)
      .map((comment) => ({ ...comment, post, isLike: false })),
    ...[...(likes.get(post.id) ?? [])].map(([creator, createTime]) => ({
      creator,
      createTime,
      anonymous: false,
      content: '赞了你的动态',
      post,
      isLike: true,
    })),
  ]);
  return newestFirst(received.filter(({ creator }) => creator !== user!.id));
}

/** The number that the work tab and the circle's banner show. */
export function unseenBy(world: World, user: Account) {
  const { seen, begun } = circleOf(world);
  const since = seen.get(user.id) ?? begun;
  return receivedBy({ world, user }).filter(({ createTime }) => createTime > since).length;
}
