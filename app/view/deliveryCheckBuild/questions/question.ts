import { type Enclosure, isPicture, type QuestionRecord } from '../store/records';

export const HOUSE = '房屋';
export const GOODS = '物品';
/** A thing that is handed over with the unit is whole, or it is not. */
const BROKEN = { questionDescName: '不完好', questionDescCode: '0' };
/** Units without finishing have no things in them. */
export const BARE = '毛坯';

export type Question = Partial<QuestionRecord> & { enclosure: Enclosure[] };

const now = () => String(Math.floor(Date.now() / 1000) * 1000);

export const startingFrom = (
  stored: QuestionRecord | undefined,
  deliveryType: string | undefined,
): Question => ({
  createTime: now(),
  ...stored,
  acceptanceCategory: stored?.acceptanceCategory || (deliveryType === BARE ? HOUSE : ''),
  ...(stored?.acceptanceCategory === GOODS && !stored.questionDescCode && BROKEN),
  enclosure: stored?.enclosure ?? [],
});

/** What goes with the choice of a source. */
export function descriptionFor(
  source: string,
  { questionDescCode }: Question,
): Partial<Question> | undefined {
  if (source === GOODS) return BROKEN;
  const isBroken = questionDescCode === BROKEN.questionDescCode;
  return isBroken ? { questionDescName: '', questionDescCode: '' } : undefined;
}

/** What is missing before it can be saved. */
export function problemOf(question: Question, hasDescriptions: boolean, hasPlaces: boolean) {
  const missing = (at: keyof Question, text: string) => ({ at, text });
  if (!question.acceptanceCategory) return missing('acceptanceCategory', '请选择问题来源');
  if (!question.spaceLayoutCode) return missing('spaceLayoutName', '请选择空间布局');
  if (!question.engineeringCategoryCode) return missing('engineeringCategoryName', '请选择验收项');
  if (!question.questionDescCode && hasDescriptions) return missing('questionDescName', '请选择问题描述');
  if (!hasPlaces) return undefined;
  if (!question.positionClassUrl) return missing('enclosure', '请选择或者拍摄一张方位图');
  return question.detailsClassUrl ? undefined : missing('enclosure', '请选择或者拍摄一张细节图');
}

export const otherPictures = ({ enclosure }: Question) => enclosure.filter(isPicture);
/** Pictures come before the files. */
export const withPictures = ({ enclosure }: Question, pictures: readonly Enclosure[]) => [
  ...pictures,
  ...enclosure.filter((each) => !isPicture(each)),
];
export const newPicture = (materialClassUrl: string): Enclosure => ({
  materialClassName: '',
  materialFileName: '',
  materialFileType: 'png',
  materialClassUrl,
});
