/**
 * The app's events and what they carry: `void` where nobody reads it. A feature adds its own by declaration merging
 * in the file `events.ts` of its folder:
 *
 *   declare module '@app/services/events' { interface AppEvents { roomBooked: Room; refreshRooms: void } }
 */
export interface AppEvents {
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

export interface Subscription {
  remove(): void;
}

export interface EventBus {
  addListener<N extends EventName>(name: N, handler: EventHandler<N>): Subscription;
  removeListener<N extends EventName>(name: N, handler: EventHandler<N>): void;
  removeAllListeners(name: EventName): void;
  listenerCount(name: EventName): number;
  emit<N extends EventName>(name: N, ...payload: Carried<EventPayload<N>>): void;
}

function createEventBus(): EventBus {
  const handlers = new Map<string, ((payload: any) => void)[]>();
  const removeListener: EventBus['removeListener'] = (name, handler) => {
    const list = handlers.get(name);
    const at = list ? list.indexOf(handler) : -1;
    if (list && at >= 0) handlers.set(name, [...list.slice(0, at), ...list.slice(at + 1)]);
  };
  return {
    addListener(name, handler) {
      handlers.set(name, [...(handlers.get(name) ?? []), handler]);
      let active = true;
      return {
        remove() {
          if (active) removeListener(name, handler);
          active = false;
        },
      };
    },
    removeListener,
    removeAllListeners: (name) => void handlers.delete(name),
    listenerCount: (name) => handlers.get(name)?.length ?? 0,
    emit(name, ...[payload]) {
      for (const handler of handlers.get(name) ?? []) {
        // One listener that fails must not keep the notice from the others.
        try {
          handler(payload);
        } catch (error) {
          reportError(error);
        }
      }
    },
  };
}

/** The app's one event bus. */
export const eventBus = createEventBus();
