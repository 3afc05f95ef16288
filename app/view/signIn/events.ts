declare module '@app/services/events' {
  interface AppEvents {
    /** The month's list of schedules may have changed. */
    _onFetchMySchedule: void;
  }
}

export {};
