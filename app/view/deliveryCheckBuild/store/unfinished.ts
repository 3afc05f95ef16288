import { changedIn } from '@app/components/form/changes';
import type { Kept } from '@app/components/form/KeptEntries';
import { type Draft, draftOf } from '@app/services/storage/draft';
import { deliveryCheckStore as store } from './deliveryCheckStore';
import { type DeliveryRecord, idOf, type QuestionRecord, type TaskKey } from './records';

export const unitDraft = (id: string) => draftOf<Kept<Partial<DeliveryRecord>>>(`deliveryUnit${id}`);
/** Of a problem: its place is the unit, and the problem's own code once it is stored. */
export const questionDraft = (place: string) => `deliveryQuestion${place}`;

/** What was entered and not saved, as when the app came to its end. */
async function leftIn<T>(draft: Draft<Kept<Partial<T>>>, of: string): Promise<Partial<T>> {
  draft.isOf(of);
  const kept = await draft.read();
  draft.leave();
  return kept?.entries ?? {};
}

/** The problem that was on screen then: a stored one, or a new one, which has no `data`. */
export async function openQuestionOf(unit: DeliveryRecord): Promise<{ data?: QuestionRecord } | undefined> {
  for (const data of [undefined, ...unit.questionList, ...unit.add_questionList]) {
    const place = `${idOf(unit)}${data?.code ?? ''}`;
    const { code, ...entries } = await leftIn<QuestionRecord>(draftOf(questionDraft(place)), place);
    const isSaved = !data && !!code && (await store.hasQuestion(code));
    if (!isSaved && Object.keys(changedIn(data ?? {}, entries)).length) return { data };
  }
}

/** Something was entered in a saved unit since: its form brings that back. */
export async function isUnfinished(key: TaskKey) {
  const unit = await store.getNoAcceptance(key);
  if (!unit) return false;
  const entries = await leftIn(unitDraft(idOf(unit)), idOf(unit));
  return (
    Object.keys(changedIn<Partial<DeliveryRecord>>(unit, entries)).length > 0 ||
    !!(await openQuestionOf(unit))
  );
}
