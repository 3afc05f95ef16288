declare module '@app/services/events' {
  interface AppEvents {
    /** Assets were counted. */
    refreshListLeft: void;
  }
}

export {};
