import type { InvestScene } from './steps';

declare module '@app/services/events' {
  interface AppEvents {
    /** An investigation was left or submitted. */
    refreshSupplyList: void;
    /** Something of the open investigation was saved. */
    refreshSupplyInvestInfo: void;
    /** The step that is to be shown. */
    investSceneAddListen: InvestScene;
  }
}
