declare module '@app/services/events' {
  interface AppEvents {
    /** A report was filed, or changed. */
    refreshReportList: void;
  }
}
