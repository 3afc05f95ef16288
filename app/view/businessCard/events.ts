declare module '@app/services/events' {
  interface AppEvents {
    /** The card as it was saved. */
    updateBusinessCardData: Record<string, any>;
  }
}
