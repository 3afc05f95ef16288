/*
 * Serves a user's own notes. One route searches and cuts the list, the other creates, replaces or
 * deletes a note in place, depending on what the body holds.
 */
import dayjs from 'dayjs';
import { type Feature, ok, refuse } from '../types';
import { inOrder, type Memo, memosOf } from './memos';

const LONGEST_TITLE = 60;

/**
 * Tags go first and entities are decoded after, so `&lt;b&gt;` stays findable as `<b>`. A `&nbsp;`
 * leaves nothing behind: a search for "电话8800" finds "电话&nbsp;8800".
 */
const textOf = (html: string) =>
  html
    .replace(/<[^>]+>|&nbsp;/g, '')
    .replace(/&(amp|lt|gt);/g, (_, name: string) => ({ amp: '&', lt: '<', gt: '>' })[name] ?? '');

/** Notes that each user has for themselves. */
const memorandum: Feature = ({ on }) => {
  on('TROfficeApi', 'GET Memorandum/GetMemor', ({ world, user, query }) => {
    // `pageIndex` counts notes, not pages.
    const from = Number(query.pageIndex) || 0;
    const key = query.key ?? '';
    const found = memosOf(world, user!).filter(({ title, content }) =>
      `${title}${textOf(content)}`.includes(key),
    );
    return ok(inOrder(found).slice(from, from + (Number(query.pageSize) || 10)));
  });

  on('TROfficeApi', 'POST Memorandum/UpdateMemor', ({ world, user, body }) => {
    const memos = memosOf(world, user!);
    const { code, title = '', content = '', sticky = false } = body ?? {};
    const at = memos.findIndex((memo) => memo.code === code);
    if (code && at < 0) return refuse('该备忘录不存在或已删除');
    // A body with nothing but the code means delete. With any further field the whole note is
    // replaced, and fields left out fall back to their defaults.
    if (code && Object.keys(body).length === 1) {
      memos.splice(at, 1);
      return ok();
    }
    if (title.length > LONGEST_TITLE) return refuse('标题不能超过60个字');
    const now = dayjs(world.now()).format('YYYY-MM-DD HH:mm:ss');
    const memo: Memo = {
      code: code || `M-${crypto.randomUUID().slice(0, 8)}`,
      title,
      content,
      sticky,
      createTime: memos[at]?.createTime ?? now,
      modifyTime: now,
    };
    if (code) memos[at] = memo;
    else memos.push(memo);
    return ok({ code: memo.code });
  });
};
export default memorandum;
