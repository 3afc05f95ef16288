import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import type { EventPayload } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { draftOf } from '@app/services/storage/draft';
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
  /** The words that a new schedule begins with. A change of a known one is not kept. */
  protected keptFor?: string;
  /** False while the schedule is still read. */
  protected isReady = () => true;

  private draft = draftOf<Kept<Partial<ScheduleValues>>>('scheduleForm');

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
      accepted: () => {
        void this.draft.drop();
        tellCalendars(told);
      },
      done: () => this.router.jumpPop(),
      // A refusal has one text for every reason; without an answer the user hears why.
      failed: (text, { body }) => this.toast(body ? '数据请求失败' : text),
    });
  }

  /** The times of a new schedule are those that it was opened with. */
  private renderKept() {
    const { scheduleTheme, address, scheduleContent, people, typeIndex, remindTitle } = this.state;
    return (
      <KeptEntries<Partial<ScheduleValues>>
        draft={this.draft}
        of={this.keptFor}
        entries={{ scheduleTheme, address, scheduleContent, people, typeIndex, remindTitle }}
        onRestore={(kept) => this.setState(kept as S)}
        isSending={() => this.life.isBusy}
      />
    );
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
        {this.keptFor !== undefined && this.renderKept()}
        {this.renderLoading()}
      </View>
    );
  }
}
