import type { AppMenuItem, StatusCallback } from '@app/services/appMenus';

/** One tap on an item that launches. */
export interface Launch {
  item: AppMenuItem;
  /** Of the item, or of the voice command that waits. */
  name: string;
  status: StatusCallback;
  /** Whether the user who has tapped is still there. */
  isWanted: () => boolean;
}

/** Takes the answer of a check; a truthy one means that the user may enter. */
export type Done = (answer?: unknown) => void;

/** Answers of the permission checks; unset until the check has answered. */
export interface EntryGrants {
  canVisitUseSealEdit?: boolean;
  canVisitSeniorWeekly?: boolean;
  canVisitProRecord?: boolean;
  canVisitClientManageHome?: boolean;
  canVisitInfoSharePlat?: boolean;
  canVisitHolidayWeb?: boolean;
}

declare module '@app/services/session/types' {
  interface UserInfo extends EntryGrants {
    /** Entry link of the office-building info-share platform. */
    urlOfInfoSharePlat?: string;
  }
}

declare module '@app/services/globals' {
  interface Globals {
    /** The user's business group, for the project filings. */
    busiGroupCode?: string;
    busiGroupName?: string;
    /** What the user may see of the logistics real estate. */
    logisticsPermissionInfo?: any;
    /** The user's roles in the health reports. */
    covidAuthorizationData?: any;
  }
}

/** Store of the building inspection on the phone. */
interface DeliveryCheckStore {
  openDatabase(callback: (ok: boolean, message?: unknown) => void): void;
  createNoAcceptance_table(callback: () => void): void;
}

declare module '@app/services/registry' {
  interface Services {
    /** Set by the building inspection's `scenes.ts`; the store is loaded when somebody first goes there. */
    loadDeliveryCheckStore?: () => Promise<DeliveryCheckStore>;
  }
}
