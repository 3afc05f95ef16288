import { reminderTitles } from '../schedules';
import { ownAttendee } from './AttendeeField';
import type { ScheduleValues } from './ScheduleForm';
import { ScheduleFormPage } from './ScheduleFormPage';
import { firstTimes, type NewScheduleParams, timeColumns, timeValue } from './times';

interface BuildScheduleParams extends NewScheduleParams {
  /** "ScheduleView": from the work home. */
  scenes?: string;
}

/** Further presses are not heard for so long. */
const DEAF = 5000;

/** A new schedule in the user's calendar. */
export class BuildSchedulePage extends ScheduleFormPage<BuildScheduleParams, ScheduleValues> {
  protected title = '新建日程';
  protected attendeeTitle = '选择参与日程人员';
  private times = firstTimes(this.props);
  protected columns = timeColumns(this.times.start.toDate());
  private heardAt = -DEAF;

  state: ScheduleValues = {
    scheduleTheme: this.props.vcData?.assistantParam?.data?.thing?.value ?? '',
    address: '',
    scheduleContent: '',
    startValue: timeValue(this.times.start),
    endValue: timeValue(this.times.end),
    typeIndex: 2,
    remindTitle: reminderTitles[2],
    people: [ownAttendee()],
  };

  protected keptFor = this.state.scheduleTheme;

  componentDidMount() {
    if (this.times.isUnreadable) this.toast('时间超出可选范围，请您重新选择');
  }

  protected finish = () => {
    const now = performance.now();
    if (now - this.heardAt < DEAF) return;
    this.heardAt = now;
    this.save({}, this.props.scenes === 'ScheduleView' ? undefined : { hasPosition: true });
  };
}
