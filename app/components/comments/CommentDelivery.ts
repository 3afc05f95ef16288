import type { Change } from '@app/services/request/ask';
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

/** Sends comments, none of them twice: after a lost answer the next press looks first whether it is there. */
export class CommentDelivery<C extends Said> {
  /** By what is sent, until the server has it. */
  private tries = new Map<string, Delivery<C>>();

  constructor(private list: CommentList<C>) {}

  /** `isOwn` knows what the user has said, and where it belongs. Gives the answer, unless that was lost. */
  async send<T>(question: Change, content: string, isOwn: (comment: C) => boolean): Promise<T | undefined> {
    const key = JSON.stringify([question.url, question.body]);
    const sent = this.tries.get(key) ?? this.begin(key, content, isOwn);
    const answer = await sent.send<T>(question);
    this.tries.delete(key);
    return answer;
  }

  private begin(key: string, content: string, isOwn: (comment: C) => boolean) {
    // The list may not have been there before the first try.
    const before = new Set(this.list.shown()?.map(({ id }) => id));
    const begun = new Delivery(async (_, mayBeIt) =>
      (await this.list.newest())?.find(
        (comment) =>
          !before.has(comment.id) &&
          (!comment.createTime || mayBeIt(comment)) &&
          comment.content?.trim() === content.trim() &&
          isOwn(comment),
      ),
    );
    this.tries.set(key, begun);
    return begun;
  }
}
