declare module '@app/services/events' {
  interface AppEvents {
    /** A template was saved or deleted. */
    refreshReportTemplateList: void;
  }
}

export {};
