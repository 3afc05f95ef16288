/*
 * Adds likes and a comment to posts that have been up for a while. It works when it is called, not
 * by a timer, and dates what it adds back to the first minute after the post.
 */
import dayjs from 'dayjs';
import { othersOf } from '../company/accounts';
import type { World } from '../types';
import type { CircleRecords } from './store';

const SOON = 60;
const comments = ['太棒了！', '赞一个 👍', '周末一起？', '学到了，谢谢分享', '看得我也想去了'];

/** Whoever tries the app alone has company: a minute after it a post finds its first readers. */
export function answerNewPosts(world: World, records: CircleRecords) {
  const waiting = records.posts.filter(
    ({ isNew, createTime }) => isNew && dayjs(world.now()).diff(createTime, 'second') >= SOON,
  );
  for (const post of waiting) {
    // Cleared at once, so that a post is answered a single time.
    post.isNew = false;
    const staff = othersOf(world);
    // The letters of the id add up to a fixed number, so the same post gets the same readers and
    // comment. With a sum of 100 and 12 colleagues, reader 1 is number 105 % 12 = 9.
    const first = [...post.id].reduce((sum, letter) => sum + letter.charCodeAt(0), 0);
    const reader = (at: number) => staff[(first + at * 5) % staff.length];
    const time = (seconds: number) =>
      dayjs(post.createTime).add(seconds, 'second').format('YYYY-MM-DD HH:mm:ss');
    const likes = records.likes.get(post.id) ?? new Map<string, string>();
    for (const at of [1, 2, 3]) likes.set(reader(at), time(10 * at));
    records.likes.set(post.id, likes);
    records.comments.push({
      id: `${post.id}-1`,
      postId: post.id,
      creator: reader(1),
      anonymous: false,
      content: comments[first % comments.length],
      createTime: time(45),
    });
  }
}
