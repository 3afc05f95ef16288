declare module '@app/services/events' {
  interface AppEvents {
    /** A comment was accepted. */
    refreshNewsComment: void;
    /** Something was added to the favourites, or taken out. */
    refreshInfo: void;
  }
}
