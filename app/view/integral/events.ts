declare module '@app/services/events' {
  interface AppEvents {
    /** A goal was saved, ticked off or deleted. */
    myGoals: void;
  }
}
