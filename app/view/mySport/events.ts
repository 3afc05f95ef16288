declare module '@app/services/events' {
  interface AppEvents {
    /** A ranking was closed, in which likes may have been given. */
    refreshRankList: void;
  }
}
