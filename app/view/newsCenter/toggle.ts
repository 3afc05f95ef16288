import { NewsCenterApi } from '@app/services/api/NewsCenterApi';
import { appConstants } from '@app/services/config';
import { services } from '@app/services/registry';
import { ask, type Question, Refusal } from '@app/services/request/ask';

const texts = appConstants.NewsComment;
const words = {
  like: [texts.likeOnSuccess, texts.likeOnFailure],
  collect: [texts.collentOnSuccess, texts.collentOnFailure],
};

/**
 * Sends a like or a favourite. One call stands for both ways, so each press is sent, and what is shown stays as it was
 * pressed: only the words tell how it ended.
 */
async function sendToggle(kind: keyof typeof words, isOn: boolean, question: Question) {
  const [done, failed] = isOn ? words[kind] : [texts.cancelOnSuccess, texts.cancelOnFailure];
  try {
    await ask({ changes: true, mayLackState: true, ...question });
    services.utils.showMessage(done);
    return true;
  } catch (problem) {
    if (problem instanceof Refusal) services.utils.showMessage(failed);
    return false;
  }
}

/** `commentType` is 1 for a news item, 0 for a comment on one. */
export const sendLike = (isLiked: boolean, commentType: 0 | 1, relationID: string) =>
  sendToggle('like', isLiked, { url: NewsCenterApi.urlNewsDetailDianzan, body: { commentType, relationID } });

/** Gives whether the server has it. */
export const sendFavourite = (isFavourite: boolean, item: Record<string, unknown>) =>
  sendToggle('collect', isFavourite, { url: NewsCenterApi.urlNewsDetailCollect, by: 'post', body: item });
