declare module '@app/services/events' {
  interface AppEvents {
    /** Units were downloaded, saved or sent: the list of those that are still to be inspected. */
    refreshNotCheck: void;
    /** The same for those that wait to be sent. */
    refreshWatiUpload: void;
    /** The problems of the unit on screen have changed. */
    UPLOADFORCHECKDATA: void;
  }
}

export {};
