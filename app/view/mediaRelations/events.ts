declare module '@app/services/events' {
  interface AppEvents {
    /** A contact was saved, or what was sent to it for a holiday. */
    refreshingMediaList: void;
    /** The lists to choose from may have changed. */
    updateMenuData: void;
  }
}
