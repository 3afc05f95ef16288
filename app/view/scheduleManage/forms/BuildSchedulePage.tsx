import { DayWatch } from '@app/components/base/daily';
import { ScheduleManageApi } from '@app/services/api/ScheduleManageApi';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { dateText, MINUTES, today } from '@app/services/tools/days';
import type { ReactNode } from 'react';
import { reminderTitles, type ScheduleDay, type ScheduleUpdateRequest } from '../schedules';
import { codesOf, ScheduleFormPage } from './ScheduleFormPage';
import { ownAttendee, type ScheduleValues } from './scheduleRows';
import { firstTimes, type NewScheduleParams, timeColumns, timeValue } from './times';

interface BuildScheduleParams extends NewScheduleParams {
  /** "ScheduleView": from the work home. */
  scenes?: string;
}

/** Further presses are not heard for so long. */
const DEAF = 5000;

/** The schedule that a try has made although its answer was lost. */
async function codesOfSent({ title, startTime, endTime, place, content }: ScheduleUpdateRequest) {
  const body = { time: startTime.slice(0, 7).replace('-', '') };
  const days = await ask<ScheduleDay[]>({ url: ScheduleManageApi.getScheduleNew, body });
  const made = days
    ?.flatMap(({ data }) => data ?? [])
    .find(
      (item) =>
        item.isFromMe &&
        item.title === title &&
        (item.address ?? '') === place &&
        (item.introduction ?? '') === content &&
        dateText(item.rstartTime || item.startTime, MINUTES) === startTime &&
        dateText(item.rendTime || item.endTime, MINUTES) === endTime,
    );
  return made && codesOf(made.key, made.isOutlook);
}

/** A new schedule in the user's calendar. */
export class BuildSchedulePage extends ScheduleFormPage<BuildScheduleParams> {
  protected title = '新建日程';
  protected attendeeTitle = '选择参与日程人员';
  protected delivery = new Delivery(codesOfSent);
  protected sending = { text: '完成', isInBar: true };
  private times = firstTimes(this.props);
  protected columns = timeColumns(this.times.start.toDate());
  private heardAt = -DEAF;
  private openedOn = today();

  state = this.begin({
    scheduleTheme: this.props.vcData?.assistantParam?.data?.thing?.value ?? '',
    address: '',
    scheduleContent: '',
    startValue: timeValue(this.times.start),
    endValue: timeValue(this.times.end),
    typeIndex: 2,
    remindTitle: reminderTitles[2],
    people: [ownAttendee()],
  });

  /** The times of a new schedule are those that it was opened with. */
  protected kept = {
    as: 'scheduleForm',
    of: this.values.scheduleTheme,
    without: ['startValue', 'endValue'] as const,
  };

  componentDidMount() {
    if (this.times.isUnreadable) this.toast('时间超出可选范围，请您重新选择');
  }

  /** Left open overnight: times that were only proposed for that day are proposed for today. */
  private dayPassed = () => {
    const { startTime, endTime, dayView, vcData } = this.props;
    const { startValue, endValue } = this.state.changed;
    const isOtherDay = [startTime, endTime].some((day) => day && day !== this.openedOn);
    if (startValue || endValue || isOtherDay || dayView || vcData) return;
    const { start, end } = firstTimes({});
    this.fill({ startValue: timeValue(start), endValue: timeValue(end) });
  };

  protected around = (rows: ReactNode) => (
    <>
      {rows}
      <DayWatch onChange={this.dayPassed} />
    </>
  );

  protected waitsFor() {
    const now = performance.now();
    if (now - this.heardAt < DEAF) return '';
    this.heardAt = now;
  }

  protected send = (values: ScheduleValues) =>
    this.save(values, {}, this.props.scenes === 'ScheduleView' ? undefined : { hasPosition: true });
}
