declare module '@app/services/events' {
  interface AppEvents {
    /** Something was done that the counts of the day stand for. */
    updateCommonPageData: void;
  }
}
