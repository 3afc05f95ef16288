import { FormPage } from '@app/components/form';
import type { EventPayload } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import type { Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import type { ScheduleUpdateRequest } from '../schedules';
import { bodyOf, type ScheduleValues, scheduleRows } from './scheduleRows';
import type { TimeColumns } from './times';

type Codes = Pick<ScheduleUpdateRequest, 'code' | 'outlookId'>;

/** By what the server knows a schedule that is changed. */
export const codesOf = (code: string, isOutlook?: boolean): Codes => ({
  code: isOutlook ? '' : code,
  outlookId: code,
});

/** What the pages for a new schedule and for a known one share. */
export abstract class ScheduleFormPage<P extends object> extends FormPage<
  'scheduleManage',
  P,
  ScheduleValues
> {
  protected abstract attendeeTitle: string;
  protected abstract columns: TimeColumns;
  protected look = { isRight: true };
  protected delivery = new Delivery<Codes>(undefined);

  protected rows = () => scheduleRows(this.attendeeTitle, this.columns, this.enter);

  /** Saves what stands in the form. The calendars and lists hear of it with `told`. */
  protected async save(
    values: ScheduleValues,
    more: Partial<ScheduleUpdateRequest>,
    told: EventPayload<'_onGetMyScheduleDetails'>,
  ) {
    await this.delivery.send((made) => ({
      url: this.apis.updateSchedule,
      by: 'post',
      body: { ...bodyOf(values), ...more, ...made },
    }));
    tellCalendars(told);
  }

  /** A refusal has one text for every reason; without an answer the user hears why. */
  protected refused = (text: string, { body }: Refusal) => this.toast(body ? '数据请求失败' : text);
}
