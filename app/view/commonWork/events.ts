import type { AppMenuItem } from '@app/services/appMenus';

declare module '@app/services/events' {
  interface AppEvents {
    /** Launches an app, for pages that were opened without a launcher. */
    GoToWorkDetial: AppMenuItem;
    /** Keys of the apps opened last. */
    menuSortUpdated: string[];
  }
}
