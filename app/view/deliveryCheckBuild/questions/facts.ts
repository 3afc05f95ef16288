import { type RecordFileEntry, type RecordLine, section } from '@app/components/records';
import { dateText } from '@app/services/tools/days';
import { type Enclosure, isPicture, type QuestionRecord, shownAddress } from '../store/records';

type Question = Partial<QuestionRecord>;

const addressOf = ({ materialClassUrl, meterialClassLoadUrl }: Enclosure) =>
  shownAddress(materialClassUrl || meterialClassLoadUrl || '');

const photos = (
  label: string,
  addresses: (question: Question) => (string | undefined)[],
): RecordLine<Question> => ({
  label,
  kind: 'pictures',
  value: (question) => addresses(question).map((address) => address && shownAddress(address)),
});

const filesOf = ({ enclosure = [] }: Question): RecordFileEntry[] =>
  (enclosure ?? [])
    .filter((each) => !isPicture(each))
    .map((each) => ({
      fileName: each.materialFileName,
      fileType: each.materialFileType,
      path: addressOf(each),
    }));

const source: RecordLine<Question> = { label: '问题来源', value: 'acceptanceCategory' };
const place: RecordLine<Question>[] = [
  { label: '空间布局', value: 'spaceLayoutName', kind: 'text' },
  { label: '验收项', value: 'engineeringCategoryName', kind: 'text' },
  { label: '问题描述', value: 'questionDescName', kind: 'text' },
];

/** Rows of a list of problems. */
export const summary = [source, ...place];

/** A problem as it was found; the first two pictures belong to the handover. */
const finding = (hasPlaces: boolean): RecordLine<Question>[] => [
  ...place,
  { label: '备注', value: 'remarks', kind: 'text' },
  { label: '附件', kind: 'files', value: filesOf },
  ...(hasPlaces
    ? [
        photos('方位图', ({ positionClassUrl }) => [positionClassUrl]),
        photos('细节图', ({ detailsClassUrl }) => [detailsClassUrl]),
      ]
    : []),
  photos('其他图', ({ enclosure }) => (enclosure ?? []).filter(isPicture).map(addressOf)),
];

const date = (
  label: string,
  field: Extract<keyof QuestionRecord, `rectification${string}`>,
): RecordLine<Question> => ({
  label,
  kind: 'wide',
  value: (question) => dateText(question[field]),
});

const planWith = (...dates: RecordLine<Question>[]): RecordLine<Question>[] => [
  { label: '建议整改措施', value: 'rectificationSuggest', kind: 'text' },
  { label: '维修单位', value: 'rectificationRepairUnitName' },
  date('发单日期', 'rectificationBillDate'),
  ...dates,
  { label: '备注', value: 'acceptanceRemarks', kind: 'text' },
];
/** How the problem was to be repaired. */
export const plan = planWith(
  date('要求整改完成日期', 'rectificationRequirementCompleteDate'),
  date('要求完成日期', 'rectificationActualCompleteDate'),
);
export const finishedPlan = planWith(date('要求整改完成日期', 'rectificationActualCompleteDate'));

export const states: Record<string, string> = { 3: '复验中', 4: '未通过', 5: '已通过' };

/** Lines of one problem. What it lacks is left empty. */
export const factSection = (title: string | undefined, lines: readonly RecordLine<Question>[]) =>
  section(
    title,
    (question: Question) => question,
    lines.map((line) => ({ empty: '', ...line })),
  );
export const findingSection = (title: string | undefined, hasPlaces: boolean, hasSource = false) =>
  factSection(title, [...(hasSource ? [source] : []), ...finding(hasPlaces)]);
