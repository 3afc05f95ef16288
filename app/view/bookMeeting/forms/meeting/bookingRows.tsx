/*
 * Describes the booking form as a list of rows: the known time and room, the fields to fill in,
 * and the user's own contact data. The row builders are bound to BookingValues, so a key has to be
 * one of its fields. KnownSecrecy reuses the secrecy options for a row that can only be read.
 */
import { type FormField, rowsOf } from '@app/components/form';
import { EitherRow } from '@app/components/form/rows/ChosenRow';
import { type NamedPerson, PersonCheckInput } from '@app/components/personCheck/PersonCheckInput';
import { globals } from '@app/services/globals';
import type { PersonEntry } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { type BookingValues, phoneOf } from './booking';

const { shown, text, own, people, long, either } = rowsOf<BookingValues>();

/**
 * Serves the two fields that hold one person with name and code. The title goes into the label,
 * the placeholder and the error text.
 */
const person = (key: 'meetingEmcee' | 'meetingService', title: string) =>
  own(key, title, {
    // A name without a code does not pass. Undefined means no objection; otherwise the text is the
    // complaint, with the title put in.
    check: ({ code }: NamedPerson) => (code ? undefined : `请检查${title}是否校验或选择正确`),
    draw: (value, set) => (
      <PersonCheckInput
        title={title}
        placeholder={`请选择${title}`}
        value={value}
        showBorder={false}
        onChange={set}
      />
    ),
  });

/**
 * The values are real booleans, as in iskeepSecret; while that is undefined it equals neither
 * option.
 */
const secrecy = [
  { value: true, label: '涉密' },
  { value: false, label: '不涉密' },
];

/** The same to read, under a label like those of the other known facts. */
export const KnownSecrecy = ({ isSecret }: { isSecret?: boolean }) => (
  <EitherRow
    field={{ kind: 'either', key: 'iskeepSecret', label: '是否涉密', options: secrecy }}
    value={isSecret}
    set={() => {}}
    isFixed
    isRequired={false}
    style={{ color: color.textSecondary }}
  />
);

/**
 * Time arrives as finished text. The picker gets the present attendees and a setter, so the rows
 * need not know how people are chosen.
 */
export const bookingRows = (
  time: string,
  room: string,
  pickAttendees: (now: PersonEntry[], set: (attendees: PersonEntry[]) => void) => void,
): FormField<BookingValues>[] => [
  shown('会议时间', time),
  shown('会议室', room),
  text('meetingName', '会议名称', {
    group: true,
    placeholder: '请填写会议名称',
    maxLength: 200,
    required: '请将会议名称填写完整',
  }),
  person('meetingEmcee', '主持人'),
  person('meetingService', '服务人员'),
  people('attendee', '选择参会人员', {
    group: true,
    hint: '(点击人员可删除)',
    isCounted: true,
    removesAtOnce: true,
    required: '请选择参会人员',
    placeholder: '',
    pick: pickAttendees,
  }),
  long('meetingContent', '会议内容', {
    group: true,
    placeholder: '请输入会议内容',
    maxLength: 200,
    required: '请填写会议内容',
  }),
  either('iskeepSecret', '是否涉密', {
    options: secrecy,
    canBeUndone: true,
    required: '请选择是否涉密',
  }),
  shown('联系人', globals.userInfo?.displayName, { group: true }),
  shown('联系电话', phoneOf(globals.userInfo?.mp)),
];
