import type { Question } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';

/** Something that was said, as its list has it. */
interface Said {
  id: string;
  content?: string;
  createTime?: string;
}

/** Where comments stand, for a `CommentDelivery`. */
export interface CommentList<C extends Said> {
  /** On the screen. */
  shown: () => readonly C[] | undefined;
  /** On the server. */
  newest: () => Promise<readonly C[] | undefined>;
}

interface Try {
  delivery: Delivery;
  /** Ids of the comments that stood there before it. */
  before: ReadonlySet<string>;
}

/** Sends comments, none of them twice: after a lost answer the next press looks first whether it is there. */
export class CommentDelivery<C extends Said> {
  /** By what is sent, until the server has it. */
  private tries = new Map<string, Try>();

  constructor(private list: CommentList<C>) {}

  /** `isOwn` knows what the user has said, and where it belongs. Gives the answer, unless that was lost. */
  async send<T>(question: Question, content: string, isOwn: (comment: C) => boolean): Promise<T | undefined> {
    const key = JSON.stringify([question.url, question.body]);
    const sent = this.tries.get(key) ?? this.begin(key);
    // The list may not have been there before the first try.
    const isThis = (comment: C) =>
      !sent.before.has(comment.id) &&
      (!comment.createTime || sent.delivery.mayHaveMade(comment)) &&
      comment.content?.trim() === content.trim() &&
      isOwn(comment);
    const isThere = async () => !!(await this.list.newest())?.some(isThis);
    const answer = await sent.delivery.sendOnce<T>(question, isThere);
    this.tries.delete(key);
    return answer;
  }

  private begin(key: string): Try {
    const begun = { delivery: new Delivery(), before: new Set(this.list.shown()?.map(({ id }) => id)) };
    this.tries.set(key, begun);
    return begun;
  }
}
