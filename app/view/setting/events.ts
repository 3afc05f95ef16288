declare module '@app/services/events' {
  interface AppEvents {
    /** The user has written more about a problem. */
    refreshForFeedBack: void;
  }
}
