declare module '@app/services/events' {
  interface AppEvents {
    /** A colleague was made a frequent contact, or is none any longer. */
    refreshOftenData: string;
  }
}

export {};
