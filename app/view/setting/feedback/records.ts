/** One problem that the user has told of, with the newest word about it. */
export interface FeedbackListItem {
  code: string;
  content: string;
  dateTime: string;
  /** Absent until something was written after the first message. */
  replyContent?: string;
  replyDateTime?: string;
  replyWay: number;
  /** Customer service has answered. */
  isReply?: boolean;
}

/** What the user or customer service has written about a problem. */
export interface ThreadEntry {
  replyWay: number;
  replyContent?: string;
  replyDateTime?: string;
  imageList?: string[];
}

/** The user's own words in a thread; others are those of customer service. */
export const BY_USER = 1;

/** The state of a thread, by who wrote last. */
export const stateOf = (replyWay?: number) => (replyWay ? '待回复' : '已回复');

/** Times come ready to be shown; their first part is the day. */
export const dayOf = (time = '') => time.slice(0, 10);
