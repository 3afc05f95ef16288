declare module '@app/services/events' {
  interface AppEvents {
    /** An investigation was begun, changed or deleted. */
    refreshSupplyList: void;
    /** The record that all steps share may have changed. */
    refreshSupplyInvestInfo: void;
    /** Key of the step that is to be shown. */
    investSceneAddListen: string;
  }
}
