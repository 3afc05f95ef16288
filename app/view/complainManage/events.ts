declare module '@app/services/events' {
  interface AppEvents {
    /** Complaints have moved on: the list begins anew with those that are untreated. */
    cm_refreshListLeft: void;
    /** The tasks of the complaint on screen have changed; of projects that are online, and of others. */
    cm_refresHome: void;
    cm_refresHomeNotOnline: void;
  }
}

export {};
