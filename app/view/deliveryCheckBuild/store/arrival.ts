import { dateText } from '@app/services/tools/days';
import { CHECK, type DeliveryRecord, isYes, type QuestionRecord, recheckDayIn } from './records';

const textOf = (value: unknown) => String(value ?? '').trim();
const sameTexts =
  <T extends object>(fields: readonly (keyof T)[]) =>
  (one: Partial<T>, other: Partial<T>) =>
    fields.every((field) => textOf(one[field]) === textOf(other[field]));

const isSameFinding = sameTexts<QuestionRecord>([
  ...(['code', 'acceptanceCategory', 'spaceLayoutName'] as const),
  ...(['engineeringCategoryName', 'questionDescName', 'remarks'] as const),
]);
const hasSameResult = sameTexts<QuestionRecord>(['code', 'problemState', 'rectificationRepeatDescribe']);
/** The server has a single day of it, under either name. */
const isSameRecheck = (checkType: string | number) => (own: QuestionRecord, there: QuestionRecord) =>
  hasSameResult(own, there) &&
  [there.rectificationDate, there.rectificationRepeatDate]
    .map((day) => dateText(day))
    .includes(dateText(own[recheckDayIn(checkType)]));

const hasSameCodes = sameTexts<DeliveryRecord>(['waterCode', 'electricCode', 'gasCode']);
const readings = ['waterMeter', 'electricMeter', 'gasMeter'] as const;

/**
 * Whether a finished inspection of the server has all that the phone would send. Somebody else may have finished the
 * unit, or the inspector may have gone on after the first sending.
 */
export function hasArrived(there: Partial<DeliveryRecord>, record: DeliveryRecord) {
  const all = (
    list: 'questionList' | 'add_questionList',
    isSame: (one: QuestionRecord, other: QuestionRecord) => boolean,
  ) => record[list].every((own) => (there[list] ?? []).some((each) => isSame(own, each)));
  const isSameDay = (field: 'acceptanceDate' | 'actualAcceptanceDate') =>
    dateText(there[field]) === dateText(record[field]);

  if (!isSameDay('acceptanceDate')) return false;
  const isAgreed = isYes(record.isAgreeAcceptanceName);
  if (Number(record.checkType) !== 0 && isAgreed !== isYes(there.isAgreeAcceptanceName)) return false;
  if (Number(record.type) !== CHECK)
    return all('questionList', isSameRecheck(record.checkType)) && all('add_questionList', isSameFinding);
  return (
    (!isAgreed || isSameDay('actualAcceptanceDate')) &&
    readings.every((field) => Number(there[field] || 0) === Number(record[field] || 0)) &&
    hasSameCodes(there, record) &&
    all('questionList', isSameFinding)
  );
}
