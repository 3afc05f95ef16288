declare module '@app/services/events' {
  interface AppEvents {
    /** A meeting room was booked, or a booking changed or cancelled. */
    refreshMeetingData: void;
  }
}

export {};
