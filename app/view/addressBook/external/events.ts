declare module '@app/services/events' {
  interface AppEvents {
    /** An external contact was saved, or deleted behind the list. */
    refreshContact: void;
    /** Of an external contact; its name. */
    contactLabelDeleted: string;
  }
}

export {};
