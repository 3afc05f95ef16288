declare module '@app/services/events' {
  interface AppEvents {
    /** The user's labels of colleagues may have changed. */
    refreshMyLabel: void;
  }
}

export {};
