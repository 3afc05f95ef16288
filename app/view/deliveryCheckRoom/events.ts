declare module '@app/services/events' {
  interface AppEvents {
    /** Inspection tasks were saved, put off or sent. */
    updateListForCR: void;
    /** A task has begun on the phone, or is gone from it: the server has no part in that. */
    tasksOnPhoneForCR: void;
    /** Whether the rooms and the check items are on the phone. */
    spaceCheck: Record<'saveLayout' | 'saveAcceptance', boolean>;
  }
}

export {};
