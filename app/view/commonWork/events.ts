import type { AppMenuItem } from '@app/view/launcher/menuStore';

declare module '@app/services/events' {
  interface AppEvents {
    /** Launches an app, for pages that were opened without a launcher. */
    GoToWorkDetial: AppMenuItem;
    /** Keys of the apps opened last. */
    menuSortUpdated: string[];
  }
}
