declare module '@app/services/events' {
  interface AppEvents {
    /** The questionnaires to answer have changed; true also shows them. */
    refreshListMyVote: boolean | undefined;
    /** The same for those that the user has made. */
    refreshListMyAddVote: boolean | undefined;
  }
}
