import type { Subscription } from '@app/services/events';
import type { AppStateStatus } from '@app/services/native/types';

/** An item of the bottom bar or of the panel behind "更多". */
export interface TabBarModuleItem {
  id?: string;
  code?: string;
  /** The user's default tab. */
  isSelect?: boolean | number;
  isShow?: boolean;
  basicModule: {
    /** Of an app folder: "baibaoxiang" and its number. */
    ext?: string;
    /** Scene key of the tab. */
    keyValue: string;
    cnName: string;
    noSelectIconUrl?: string;
    selectIconUrl?: string;
  };
  [field: string]: any;
}

declare module '@app/services/globals' {
  interface Globals {
    /** The bottom bar in the user's order. */
    moduleColl?: TabBarModuleItem[];
    curSceneIndex?: number;
    /** Last state of the app that was acted on. */
    appState?: AppStateStatus;
    netInfo?: { isConnected: boolean };
    /** Step count of the last successful upload. */
    upedsteps?: number;
    trackDurationGuid?: string;
    /** The work tab holds the bar while it moves. */
    disableTabBar?: boolean;
    /** A greeting card is being shared: no other pop-up may come. */
    isModalGoingShare?: boolean;
  }
}

/** What the parts of the router host share. */
export interface Shell {
  /** The tabs that are not in the bottom bar. */
  moreModuleColl: TabBarModuleItem[];
  /** Scene that the route decision chose. */
  nextPage: string;
  /** The launch advert may be left. */
  canChangeRoute: boolean;
  /** Time of the last counted press of the back key. */
  lastBackPressed: number;
  /** When the app last went to the background. */
  lastInactiveTime: Promise<number>;
  /** Draws the host again, after a change of colours. */
  redraw(): void;
  subscriptions: Subscription[];
}
