declare module '@app/services/events' {
  interface AppEvents {
    /** Asks the list of favourites for its next page. */
    getMoreData: void;
    /** Whether all favourites have been loaded. */
    isFollowLast: boolean;
  }
}

declare module '@app/services/globals' {
  interface Globals {
    /** What the list of favourites said last. */
    isFollowLast?: boolean;
  }
}
