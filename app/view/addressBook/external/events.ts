declare module '@app/services/events' {
  interface AppEvents {
    /** An external contact was saved, or deleted behind the list. */
    refreshContact: void;
  }
}

export {};
