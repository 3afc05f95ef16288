declare module '@app/services/events' {
  interface AppEvents {
    /** The server has taken a punch of the clock-in page. */
    punched: void;
  }
}

export {};
