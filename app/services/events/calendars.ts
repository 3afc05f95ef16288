import { type EventPayload, eventBus } from '.';

declare module '.' {
  interface AppEvents {
    /** For the calendars: what stands in them has changed. With `hasPosition` the day opens at its first entry. */
    _onGetMyScheduleDetails: { cancelCode?: string; updateCode?: string; hasPosition?: boolean } | undefined;
    /** The same for the month's list. */
    _onFetchMySchedule: void;
  }
}

/** Schedules, tasks, meetings, leave and reminders all stand in the calendars, which load again. */
export function tellCalendars(change?: EventPayload<'_onGetMyScheduleDetails'>) {
  eventBus.emit('_onGetMyScheduleDetails', change);
  eventBus.emit('_onFetchMySchedule');
}
