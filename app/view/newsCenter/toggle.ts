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
export async function sendToggle(kind: keyof typeof words, isOn: boolean, question: Question) {
  const [done, failed] = isOn ? words[kind] : [texts.cancelOnSuccess, texts.cancelOnFailure];
  try {
    await ask({ mayLackState: true, ...question });
    services.utils.showMessage(done);
    return true;
  } catch (problem) {
    if (problem instanceof Refusal) services.utils.showMessage(failed);
    return false;
  }
}
