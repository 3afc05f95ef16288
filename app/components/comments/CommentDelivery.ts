import type { Change } from '@app/services/request/ask';
import { Delivery, type Tried, type Tries } from '@app/services/request/delivery';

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
export class CommentDelivery<C extends Said> implements Tries {
  /** By what is sent, until the server has it. */
  private tries = new Map<string, Delivery<C>>();
  /** Of the page that the comment was written in before the app came to its end. */
  private former?: Tried;
  onTry?: () => void;

  constructor(private list: CommentList<C>) {}

  get tried() {
    return [...this.tries.values()].findLast(({ isUnsure }) => isUnsure)?.tried ?? this.former;
  }

  async goOn(tried: Tried) {
    this.former = tried;
    return false;
  }

  /** `isOwn` knows what the user has said, and where it belongs. Gives the answer, unless that was lost. */
  async send<T>(question: Change, content: string, isOwn: (comment: C) => boolean): Promise<T | undefined> {
    const key = JSON.stringify([question.url, question.body]);
    const sent = this.tries.get(key) ?? this.begin(key, question, content, isOwn);
    const answer = await sent.send<T>(question);
    this.tries.delete(key);
    return answer;
  }

  private begin(key: string, { body }: Change, content: string, isOwn: (comment: C) => boolean) {
    const { former } = this;
    this.former = undefined;
    const wasTried = former && JSON.stringify(former.sent) === JSON.stringify(body);
    // The list may not have been there before the first try, or have it already.
    const before = new Set(wasTried ? [] : this.list.shown()?.map(({ id }) => id));
    const begun = new Delivery(
      async (_, mayBeIt) =>
        (await this.list.newest())?.find(
          (comment) =>
            !before.has(comment.id) &&
            (!comment.createTime || mayBeIt(comment)) &&
            comment.content?.trim() === content.trim() &&
            isOwn(comment),
        ),
      () => this.onTry?.(),
    );
    if (wasTried) begun.tried = former;
    this.tries.set(key, begun);
    return begun;
  }
}
