declare module '@app/services/events' {
  interface AppEvents {
    /** Likes or comments of the user's posts may have changed. */
    requestMinedata: void;
    /** The question over the whole app was answered with yes; `data` is the reason that was typed. */
    CircleDeleteDynamic: { type: number; data: string };
  }
}
