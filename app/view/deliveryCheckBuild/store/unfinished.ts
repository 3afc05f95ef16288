import { changedIn } from '@app/components/form/changes';
import type { Kept } from '@app/components/form/KeptEntries';
import { globals } from '@app/services/globals';
import { type Draft, draftOf, leftIn } from '@app/services/storage/draft';
import { deliveryCheckStore as store } from './deliveryCheckStore';
import { type DeliveryRecord, idOf, type QuestionRecord, RECHECK, type TaskKey } from './records';

export const unitDraft = (id: string) => draftOf<Kept<Partial<DeliveryRecord>>>(`deliveryUnit${id}`);
/** Of a problem: its place is the unit, and the problem's own code once it is stored. */
export const questionDraft = (place: string) => `deliveryQuestion${place}`;

/** Of what was found about a problem when it was looked at again. */
export const reviewDraft = ({ delivery_id, code }: Pick<QuestionRecord, 'delivery_id' | 'code'>) =>
  `deliveryReview${delivery_id}${code}`;

/** What was entered and not saved, as when the app came to its end. */
async function entriesIn<T>(draft: Draft<Kept<Partial<T>>>, of = ''): Promise<Partial<T>> {
  draft.isOf(of);
  return (await leftIn(draft))?.entries ?? {};
}

/** A problem that was on screen then. A new one has no `data`. */
export interface OpenQuestion {
  data?: QuestionRecord;
  /** It was being looked at again. */
  isReview?: boolean;
}

export async function openQuestionOf(unit: DeliveryRecord): Promise<OpenQuestion | undefined> {
  const id = idOf(unit);
  const isRecheck = Number(unit.type) === RECHECK;
  // A unit can have a hundred problems, and hardly ever a draft.
  const names = [questionDraft(id), reviewDraft({ delivery_id: id, code: '' })];
  const left = (await Promise.all(names.map(globals.storageUtil.personalKeys))).flat();
  const isLeft = (name: string) => left.some((key) => key.startsWith(name));
  for (const data of isRecheck ? unit.questionList : [])
    if (isLeft(reviewDraft(data)) && Object.keys(await entriesIn<object>(draftOf(reviewDraft(data)))).length)
      return { data, isReview: true };
  for (const data of [undefined, ...(isRecheck ? unit.add_questionList : unit.questionList)]) {
    const place = `${id}${data?.code ?? ''}`;
    if (!isLeft(questionDraft(place))) continue;
    const { code, ...entries } = await entriesIn<QuestionRecord>(draftOf(questionDraft(place)), place);
    const isSaved = !data && !!code && (await store.hasQuestion(code));
    if (!isSaved && Object.keys(changedIn(data ?? {}, entries)).length) return { data };
  }
}

/** Something was entered in a saved unit since: its form brings that back. */
export async function isUnfinished(key: TaskKey) {
  // One that can't be read holds back no other: the sending tells of it.
  const unit = await store.getNoAcceptance(key).catch(() => undefined);
  if (!unit) return false;
  const entries = await entriesIn(unitDraft(idOf(unit)), idOf(unit));
  const isChanged = Object.keys(changedIn<Partial<DeliveryRecord>>(unit, entries)).length > 0;
  return isChanged || !!(await openQuestionOf(unit));
}
