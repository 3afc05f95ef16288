import { BasePage } from '@app/components/base';
import { eventBus } from '@app/services/events';
import { View } from 'react-native';
import {
  type Attendee,
  detailQuestion,
  reminderText,
  type ScheduleDetailRecord,
  type ScheduleItem,
} from '../schedules';
import { ownAttendee } from './AttendeeField';
import { bodyOf, problemWith, ScheduleForm, type ScheduleValues, tellUnsaved } from './ScheduleForm';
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
const attendeesOf = (known: ReadonlyArray<Attendee | string> = []) =>
  known.length && known[0] !== '{}' ? (known as Attendee[]) : [ownAttendee()];

/** One of the user's schedules, to change. */
export class ModifySchedulePage extends BasePage<'scheduleManage', ModifyScheduleParams, State> {
  private times = knownTimes(
    this.props.data.startTime || this.props.data.startValue,
    this.props.data.endTime || this.props.data.endValue,
  );
  private columns = timeColumns(this.times.center.toDate());

  state: State = {
    theme: this.props.data.themeTitle ?? '',
    address: this.props.data.address ?? '',
    content: this.props.data.themeContent ?? '',
    start: timeValue(this.times.start),
    end: timeValue(this.times.end),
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
        this.setState({
          theme: known.themeTitle ?? '',
          address: known.address ?? '',
          content: known.themeContent ?? '',
          typeIndex: known.typeIndex ?? 0,
          remindTitle: reminderText(known.typeIndex, known.reminderDueByStr),
          updateCode: known.key ?? '',
          isLoading: false,
        }),
      failed: (text, { body }) => {
        if (body) this.toast(text);
        this.setState({ isLoading: false });
      },
    });
  }

  private change = (name: keyof ScheduleValues, value: unknown) =>
    this.setState({ [name]: value } as unknown as State);

  private finish = () => {
    const { updateCode, isLoading } = this.state;
    if (isLoading) return;
    const problem = problemWith(this.state);
    if (problem) return this.toast(problem);
    const { isOutlook, scheduleCode } = this.props.data;
    void this.submit({
      url: this.apis.updateSchedule,
      body: { ...bodyOf(this.state), code: isOutlook ? '' : updateCode, outlookId: updateCode },
      loading: false,
      accepted: () => {
        eventBus.emit('_onGetMyScheduleDetails', { updateCode: scheduleCode });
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
          title: '修改日程',
          rightButton: this.renderRightButton({ title: '完成', onPress: this.finish }),
        })}
        {!this.state.isLoading && (
          <ScheduleForm
            values={this.state}
            columns={this.columns}
            attendeeTitle="选择修改参与人员"
            onChange={this.change}
          />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}
