import type { AppMenuItem } from '@app/services/appMenus';

declare module '@app/services/events' {
  interface AppEvents {
    /** Counts and cards of the work home shall load again. */
    refreshCount: void;
    /** Another list of apps for the work home. */
    refreshMenu: AppMenuItem[];
    /** The enterprise circle has news. */
    newMessageFromCircle: void;
    refreshWorkReportList: void;
    refreshMemorandum: void;
  }
}
