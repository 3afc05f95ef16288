declare module '@app/services/events' {
  interface AppEvents {
    /** An investigation was begun, changed or deleted. */
    refreshSupplyList: void;
    /** A step was saved. */
    refreshSupplyInvestInfo: void;
    /** Key of the step that is to be shown. */
    investSceneAddListen: string;
  }
}
