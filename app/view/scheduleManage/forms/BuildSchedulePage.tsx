import { BasePage } from '@app/components/base';
import { eventBus } from '@app/services/events';
import { View } from 'react-native';
import { reminderTitles } from '../schedules';
import { ownAttendee } from './AttendeeField';
import { bodyOf, problemWith, ScheduleForm, type ScheduleValues, tellUnsaved } from './ScheduleForm';
import { firstTimes, type NewScheduleParams, timeColumns, timeValue } from './times';

interface BuildScheduleParams extends NewScheduleParams {
  /** "ScheduleView": from the work home. */
  scenes?: string;
}

/** Further presses are not heard for so long. */
const DEAF = 5000;

/** A new schedule in the user's calendar. */
export class BuildSchedulePage extends BasePage<'scheduleManage', BuildScheduleParams, ScheduleValues> {
  private times = firstTimes(this.props);
  private columns = timeColumns(this.times.start.toDate());
  private heardAt = -DEAF;

  state: ScheduleValues = {
    theme: this.props.vcData?.assistantParam?.data?.thing?.value ?? '',
    address: '',
    content: '',
    start: timeValue(this.times.start),
    end: timeValue(this.times.end),
    typeIndex: 2,
    remindTitle: reminderTitles[2],
    people: [ownAttendee()],
  };

  componentDidMount() {
    if (this.times.isUnreadable) this.toast('时间超出可选范围，请您重新选择');
  }

  private change = (name: keyof ScheduleValues, value: unknown) =>
    this.setState({ [name]: value } as unknown as ScheduleValues);

  private finish = () => {
    const now = performance.now();
    if (now - this.heardAt < DEAF) return;
    this.heardAt = now;
    const problem = problemWith(this.state);
    if (problem) return this.toast(problem);
    void this.submit({
      url: this.apis.updateSchedule,
      body: bodyOf(this.state),
      accepted: () => {
        const isFromWork = this.props.scenes === 'ScheduleView';
        eventBus.emit('_onGetMyScheduleDetails', isFromWork ? undefined : { hasPosition: true });
        eventBus.emit('_onFetchMySchedule');
      },
      done: () => this.router.jumpPop(),
      failed: tellUnsaved,
    });
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '新建日程',
          rightButton: this.renderRightButton({ title: '完成', onPress: this.finish }),
        })}
        <ScheduleForm
          values={this.state}
          columns={this.columns}
          attendeeTitle="选择参与日程人员"
          onChange={this.change}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
