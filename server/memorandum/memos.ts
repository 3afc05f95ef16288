/*
 * Seeds each user's list of notes with three samples, dated back from the world's clock, and gives
 * the order in which such a list is shown.
 */
import dayjs from 'dayjs';
import { personal } from '../lists';

export interface Memo {
  code: string;
  title: string;
  /** Rich text. */
  content: string;
  sticky: boolean;
  createTime: string;
  modifyTime: string;
}

export const memosOf = personal<Memo>('memos', (world) => {
  const now = dayjs(world.now());
  const memo = (code: string, hoursAgo: number, title: string, content: string, sticky = false): Memo => {
    // Zero-padded from year down to second, so comparing two of these texts compares their times;
    // inOrder relies on that.
    const createTime = now.subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm:ss');
    return { code, title, content, sticky, createTime, modifyTime: createTime };
  };
  return [
    memo(
      'M-1',
      50,
      '评审会要点',
      '<p>先看首页加载时间，&nbsp;再看消息跳转。</p><p>记得带上对比数据。</p>',
      true,
    ),
    memo('M-2', 5, '', '<p>滨江中心 12 层前台电话&nbsp;8800</p>'),
    memo('M-3', 80, '读书清单', '<ul><li>团队协作</li><li>产品设计</li></ul>'),
  ];
});

/** Pinned ones first, then the newest. */
export const inOrder = (memos: Memo[]) =>
  [...memos].sort((a, b) => Number(b.sticky) - Number(a.sticky) || b.modifyTime.localeCompare(a.modifyTime));
