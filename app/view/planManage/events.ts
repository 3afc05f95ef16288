declare module '@app/services/events' {
  interface AppEvents {
    /** A report on a node of this plan was accepted. */
    updatePlanIndex: Record<string, any> | undefined;
  }
}
