declare module '@app/services/events' {
  interface AppEvents {
    /** The server has taken a punch that the user has sent. */
    punched: void;
  }
}

export {};
