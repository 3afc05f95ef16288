import { BasePage } from '@app/components/base';
import type { EventPayload } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { View } from 'react-native';
import type { ScheduleUpdateRequest } from '../schedules';
import { bodyOf, problemWith, ScheduleForm, type ScheduleValues } from './ScheduleForm';
import type { TimeColumns } from './times';

/** What the pages for a new schedule and for a known one share. */
export abstract class ScheduleFormPage<P, S extends ScheduleValues> extends BasePage<'scheduleManage', P, S> {
  protected abstract title: string;
  protected abstract attendeeTitle: string;
  protected abstract columns: TimeColumns;
  protected abstract finish: () => void;
  /** False while the schedule is still read. */
  protected isReady = () => true;

  private change = (name: keyof ScheduleValues, value: unknown) =>
    this.setState({ [name]: value } as unknown as S);

  /** Saves what stands in the form. The calendars and lists hear of it with `told`. */
  protected save(
    more: Partial<ScheduleUpdateRequest>,
    told: EventPayload<'_onGetMyScheduleDetails'>,
    loading = true,
  ) {
    const problem = problemWith(this.state);
    if (problem) return this.toast(problem);
    void this.submit({
      url: this.apis.updateSchedule,
      body: { ...bodyOf(this.state), ...more },
      loading,
      accepted: () => tellCalendars(told),
      done: () => this.router.jumpPop(),
      // A refusal has one text for every reason; without an answer the user hears why.
      failed: (text, { body }) => this.toast(body ? '数据请求失败' : text),
    });
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.title,
          rightButton: this.renderRightButton({ title: '完成', onPress: this.finish }),
        })}
        {this.isReady() && (
          <ScheduleForm
            values={this.state}
            columns={this.columns}
            attendeeTitle={this.attendeeTitle}
            onChange={this.change}
          />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}
