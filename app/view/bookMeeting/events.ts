import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';

declare module '@app/services/events' {
  interface AppEvents {
    /** A meeting room was booked, or a booking changed or cancelled. */
    refreshMeetingData: void;
  }
}

/** What the user has booked stands in the calendars, too. */
export function tellOfBookings() {
  eventBus.emit('refreshMeetingData');
  tellCalendars();
}
