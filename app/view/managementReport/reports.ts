import type { Like, LikeToggleProps } from '@app/components/comments/LikeToggle';
import { Images } from '@app/components/images';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';
import { appendQuery } from '@app/services/request/query';

export interface ManagementReportItem {
  id: string;
  title?: string;
  date?: string;
  /** Full time; the next page of a list begins after it. */
  dateFull?: string;
  viewCount?: number;
  praiseCount?: number;
  /** Known once it was praised here. */
  isPraise?: boolean;
  summary?: string;
  url?: string;
  webId?: string;
  listId?: string;
}

export interface ManagementReportComment {
  id: string;
  userAvatar?: string;
  userName?: string;
  time?: string;
  content?: string;
  isPraise?: boolean;
  praiseCount?: number;
}

export interface ManagementReportDetail {
  /** HTML. */
  content?: string;
  author?: string;
  source?: string;
  commentList?: ManagementReportComment[];
}

/** A filled thumb, and an empty one. */
export const praisePictures: LikeToggleProps['pictures'] = [Images.favor, Images.praise];

export const likeOf = ({ isPraise, praiseCount }: { isPraise?: boolean; praiseCount?: number }): Like => ({
  isLiked: !!isPraise,
  count: praiseCount ?? 0,
});

/** One call stands for both ways. How it ended is only logged. */
export async function sendPraise(url: string, fields: Record<string, string | undefined>, isPraise: boolean) {
  const told = (end: string) => globals.publicToast.log(`${isPraise ? '点赞' : '取消点赞'}${end}`);
  await ask({ url: appendQuery(url, fields), by: 'post', mayLackState: true }).then(
    () => told('成功'),
    () => told('失败'),
  );
}
