declare module '@app/services/events' {
  interface AppEvents {
    /** The number of new mails has changed. */
    Refresh_pelvaromail: void;
  }
}
