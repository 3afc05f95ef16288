export type EventHandler = (payload?: any) => void;

export interface Subscription {
  remove(): void;
}

export interface EventBus {
  addListener(name: string, handler: EventHandler): Subscription;
  removeListener(name: string, handler: EventHandler): void;
  removeAllListeners(name: string): void;
  listenerCount(name: string): number;
  emit(name: string, payload?: any): void;
}

function createEventBus(): EventBus {
  const handlers = new Map<string, EventHandler[]>();
  const removeListener = (name: string, handler: EventHandler) => {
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
    emit(name, payload) {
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
