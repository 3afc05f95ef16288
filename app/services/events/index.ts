import { createListeners, type Subscription } from './listeners';

export type { Subscription };

/**
 * The app's events and what they carry: `void` where nobody reads it. A feature adds its own by declaration merging
 * in the file `events.ts` of its folder:
 *
 *   declare module '@app/services/events' { interface AppEvents { roomBooked: Room; refreshRooms: void } }
 */
export interface AppEvents {
  /** Key of a page that its user has left, or that has closed itself; not of one that a lock has taken away. */
  pageLeft: string;
  /** Key of a page that could not go on being drawn. */
  pageFailed: string;
  /** A form was left that the server may have although it has not said so: whatever may show it loads again. */
  perhapsSaved: void;
  /** The colours have changed. */
  RefreshRouterContainer: void;
  /** The work home shall load again. */
  Global_VodOrorRefresh: void;
  /** The apps and cards of the work home may have changed. */
  refreshCard: void;
  /** Other cards were chosen for the work home. */
  updateCards: Record<'chosenData' | 'excludedData', any[]>;
  /** The numbers on the apps may have changed. */
  refreshButtonCardNum: void;
  /** New numbers on the apps are there. */
  Refresh_CommonWork: void;
  /** The workbenches of the user may have changed. */
  refreshWorkPlatform: void;
  refreshMoodCalendar: void;
  /** Address of the user's new head photo; without one it is no longer known. */
  refreshHead: string | undefined;
  /** Points were earned. */
  integralInfo: void;
  /** The side menu shall ask for the points again. */
  refreshIntegralInfo: void;
  LoginLoadingHide: void;
}

export type EventName = keyof AppEvents;
export type EventPayload<N extends EventName> = AppEvents[N];
export type EventHandler<N extends EventName> = (payload: EventPayload<N>) => void;

type Carried<P> = undefined extends P ? [payload?: P] : [payload: P];

export interface EventBus {
  addListener<N extends EventName>(name: N, handler: EventHandler<N>): Subscription;
  removeAllListeners(name: EventName): void;
  listenerCount(name: EventName): number;
  emit<N extends EventName>(name: N, ...payload: Carried<EventPayload<N>>): void;
}

type Listeners = ReturnType<typeof createListeners<any>>;
const listeners = new Map<string, Listeners>();

function listenersOf(name: string): Listeners {
  const known = listeners.get(name) ?? createListeners();
  listeners.set(name, known);
  return known;
}

/** The app's one event bus. */
export const eventBus: EventBus = {
  addListener: (name, handler) => listenersOf(name).add(handler),
  removeAllListeners: (name) => void listeners.delete(name),
  listenerCount: (name) => listenersOf(name).count,
  emit: (name, ...[payload]) => listenersOf(name).emit(payload),
};
