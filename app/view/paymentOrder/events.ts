declare module '@app/services/events' {
  interface AppEvents {
    /** The scanner may read the next code. */
    RefreshCode: void;
  }
}
