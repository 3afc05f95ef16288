/*
 * Opens the schedule form filled with what the opener passed, then loads the stored record and
 * fills in its theme, address, content and reminder. Start, end and attendees keep coming from the
 * opener or the user. On sending, the page works out which code identifies the schedule and passes
 * it with the values to the inherited `save`.
 */
import {
  type Attendee,
  detailQuestion,
  reminderText,
  type ScheduleDetailRecord,
  type ScheduleItem,
} from '../schedules';
import { codesOf, ScheduleFormPage } from './ScheduleFormPage';
import { ownAttendee, type ScheduleValues } from './scheduleRows';
import { knownTimes, timeColumns, timeValue } from './times';

interface ModifyScheduleParams {
  /** Handed over by its openers; the page does without. */
  item?: object;
  /** The schedule as its opener knows it. */
  data: ScheduleDetailRecord &
    Pick<ScheduleItem, 'outlookId'> & { startTime?: string; endTime?: string; type?: boolean };
}

/** An empty list may come as the text of an empty object. */
const attendeesOf = (known?: ReadonlyArray<Attendee | string> | null) =>
  known?.length && known[0] !== '{}' ? (known as Attendee[]) : [ownAttendee()];

/** One of the user's schedules, to change. */
export class ModifySchedulePage extends ScheduleFormPage<ModifyScheduleParams> {
  protected title = '修改日程';
  protected attendeeTitle = '选择修改参与人员';
  protected sending = { text: '完成', isInBar: true, tellsItself: true };
  protected kept = { as: 'scheduleForm', of: this.props.data.key ?? '' };
  /**
   * Fields are set in the order written: `record` reads `question` at once, and `columns` and
   * `state` read `times`, so these two must stay above them.
   */
  private question = detailQuestion(this.props.data, this.props.data.key);
  private times = knownTimes(
    this.props.data.startTime || this.props.data.startValue,
    this.props.data.endTime || this.props.data.endValue,
  );
  protected columns = timeColumns(this.times.center.toDate());

  state = this.begin({
    scheduleTheme: this.props.data.themeTitle ?? '',
    address: this.props.data.address ?? '',
    scheduleContent: this.props.data.themeContent ?? '',
    startValue: timeValue(this.times.start),
    endValue: timeValue(this.times.end),
    typeIndex: this.props.data.typeIndex ?? 0,
    remindTitle: '',
    people: attendeesOf(this.props.data.selectPeopleArr),
  });

  protected record = this.loaded<ScheduleDetailRecord>({
    url: () => this.question.url,
    by: this.question.by,
    body: () => this.question.body,
    // Times and attendees are left out on purpose of `fill`, so an answer does not replace them.
    arrived: ({ themeTitle, address, themeContent, typeIndex, reminderDueByStr }) =>
      this.fill({
        scheduleTheme: themeTitle ?? '',
        address: address ?? '',
        scheduleContent: themeContent ?? '',
        typeIndex: typeIndex ?? 0,
        remindTitle: reminderText(typeIndex, reminderDueByStr),
      }),
    // What the opener knows can be changed, too.
    failed: ({ body, message }) => {
      // A body means that the server answered with a refusal, whose message is shown; without one
      // no toast is raised here.
      if (body) this.toast(message);
      return {};
    },
  });

  componentDidMount() {
    this.record.load();
  }

  protected async send(values: ScheduleValues) {
    const { isOutlook, scheduleCode, outlookId, key = '' } = this.props.data;
    // Without it the change would make another schedule.
    const code = this.record.data?.key || (isOutlook && outlookId) || key;
    // For a mail calendar entry with no key and `outlookId` 'S-2010', `code` is 'S-2010', and
    // `codesOf` sends it as `outlookId` with an empty `code`. A `scheduleCode` goes first in what
    // listeners are told.
    const updateCode = scheduleCode || code;
    await this.save(values, codesOf(code, isOutlook), { updateCode });
  }
}
