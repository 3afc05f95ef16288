import { rowsOf, uploaded } from '@app/components/form';
import { mailSuffix } from '@app/services/config/mailSuffix';
import { type Question, Refusal } from '@app/services/request/ask';
import type { Delivery } from '@app/services/request/delivery';
import { tabMine } from '@app/services/strings/tabMine';

/** What a user tells customer service. */
export interface Problem {
  /** Of somebody who cannot sign in. */
  account: string;
  content: string;
  photos: string[];
}

export const newProblem: Problem = { account: '', content: '', photos: [] };

const { text, long, pictures } = rowsOf<Problem>();

export const accountRow = text('account', tabMine.account, {
  required: tabMine.inputAccount,
  placeholder: tabMine.inputAccount,
  maxLength: 20,
  unit: mailSuffix,
  keepsBlanks: true,
  leadsOn: true,
});

export const problemRows = [
  long('content', tabMine.problemDetails, {
    required: '请描述问题详情',
    placeholder: tabMine.describeProblem,
    maxLength: 300,
    isCounted: true,
    isOneParagraph: true,
    keepsBlanks: true,
  }),
  pictures('photos', tabMine.systemPicture, { most: 6 }),
];

interface Telling extends Pick<Question, 'url' | 'body'> {
  /** Looks for the words: the pictures have new addresses with each try. */
  delivery: Delivery;
  /** What the user reads when the server does not take it. */
  failText: string;
  wait: (text: string) => () => void;
}

/** Sends the pictures, and then the text with their addresses. */
export async function tellService(problem: Problem, telling: Telling) {
  const { content, photos } = problem;
  const { url, body, delivery, failText, wait } = telling;
  let isUploaded = false;
  const ended = wait(photos.length ? '提交中,请稍候' : '提交中，请稍候');
  try {
    await delivery.send(async (found) => {
      if (found && delivery.isAsSent) return undefined;
      // With another picture it is something new.
      if (found) delivery.forget();
      const ImageList = await uploaded(photos, { unknownText: '图片上传失败,请重试' });
      isUploaded = true;
      return { url, by: 'post', body: { ...(body as object), Content: content, ImageList } };
    });
  } catch (failure) {
    // Why the pictures did not arrive is told already.
    if (!isUploaded || !(failure instanceof Refusal)) throw failure;
    throw new Refusal(failText, failure.body, failure.failure);
  } finally {
    ended();
  }
}
