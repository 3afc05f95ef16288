import type { TaskTab } from './tasks';

declare module '@app/services/events' {
  interface AppEvents {
    /** Tasks have changed: those of one list, or of all. The page that did it needs no notice of its own. */
    refreshTask: { tabIndex?: TaskTab; fromPage?: 'mainDetail' | 'childTaskDetail' } | undefined;
    /** A task was looked at, and maybe changed. */
    onRefreshTaskList: void;
  }
}
