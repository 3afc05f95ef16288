declare module '@app/services/events' {
  interface AppEvents {
    /** An invoice title was saved or deleted. */
    updateInvoiceData: void;
  }
}

export {};
