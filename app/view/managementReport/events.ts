declare module '@app/services/events' {
  interface AppEvents {
    /** The user has praised a report, or taken that back. Lists show it without asking anew. */
    reportPraised: { id: string; isPraise: boolean; praiseCount: number };
  }
}

export {};
