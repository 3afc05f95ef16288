declare module '@app/services/events' {
  interface AppEvents {
    /** Inspection tasks were saved, put off or sent. */
    updateListForCR: void;
    /** Whether the rooms and the check items are on the phone. */
    spaceCheck: Record<'saveLayout' | 'saveAcceptance', boolean>;
  }
}

export {};
