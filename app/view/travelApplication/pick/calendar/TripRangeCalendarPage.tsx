import { DateRangeCalendarPage } from '@app/components/calendar/DateRangeCalendarPage';

/** First and last day of an application. */
export class TripRangeCalendarPage extends DateRangeCalendarPage {
  protected heading = this.scene.title || '选择日期';
}
