import {
  type Attendee,
  detailQuestion,
  reminderText,
  type ScheduleDetailRecord,
  type ScheduleItem,
} from '../schedules';
import { ownAttendee } from './AttendeeField';
import type { ScheduleValues } from './ScheduleForm';
import { ScheduleFormPage } from './ScheduleFormPage';
import { knownTimes, timeColumns, timeValue } from './times';

interface ModifyScheduleParams {
  /** The schedule as its opener knows it. */
  data: ScheduleDetailRecord & Pick<ScheduleItem, 'outlookId'> & { startTime?: string; endTime?: string };
}

interface State extends ScheduleValues {
  updateCode: string;
  isLoading: boolean;
}

/** An empty list may come as the text of an empty object. */
const attendeesOf = (known?: ReadonlyArray<Attendee | string> | null) =>
  known?.length && known[0] !== '{}' ? (known as Attendee[]) : [ownAttendee()];

/** One of the user's schedules, to change. */
export class ModifySchedulePage extends ScheduleFormPage<ModifyScheduleParams, State> {
  protected title = '修改日程';
  protected keptFor = this.props.data.key ?? '';
  protected attendeeTitle = '选择修改参与人员';
  private times = knownTimes(
    this.props.data.startTime || this.props.data.startValue,
    this.props.data.endTime || this.props.data.endValue,
  );
  protected columns = timeColumns(this.times.center.toDate());

  state: State = {
    scheduleTheme: this.props.data.themeTitle ?? '',
    address: this.props.data.address ?? '',
    scheduleContent: this.props.data.themeContent ?? '',
    startValue: timeValue(this.times.start),
    endValue: timeValue(this.times.end),
    typeIndex: this.props.data.typeIndex ?? 0,
    remindTitle: '',
    people: attendeesOf(this.props.data.selectPeopleArr),
    updateCode: this.props.data.key ?? '',
    isLoading: true,
  };

  componentDidMount() {
    const { data } = this.props;
    this.fetch<ScheduleDetailRecord>({
      ...detailQuestion(data, data.key),
      loading: true,
      take: (known) =>
        this.setState((state) => ({
          ...state,
          ...(known && {
            scheduleTheme: known.themeTitle ?? '',
            address: known.address ?? '',
            scheduleContent: known.themeContent ?? '',
            typeIndex: known.typeIndex ?? 0,
            remindTitle: reminderText(known.typeIndex, known.reminderDueByStr),
            // Without it the change would make another schedule.
            updateCode: known.key || state.updateCode,
          }),
          isLoading: false,
        })),
      failed: (text, { body }) => {
        if (body) this.toast(text);
        this.setState({ isLoading: false });
      },
    });
  }

  protected isReady = () => !this.state.isLoading;

  protected finish = () => {
    if (!this.isReady()) return;
    const { isOutlook, scheduleCode } = this.props.data;
    const { updateCode } = this.state;
    const code = isOutlook ? '' : updateCode;
    this.save({ code, outlookId: updateCode }, { updateCode: scheduleCode }, false);
  };
}
