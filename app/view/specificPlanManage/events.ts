declare module '@app/services/events' {
  interface AppEvents {
    /** A report on a node was accepted. */
    updateSPlanList: void;
  }
}
