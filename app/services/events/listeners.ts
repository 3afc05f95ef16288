export interface Subscription {
  remove(): void;
}

/** Listeners of one kind of notice; one that fails does not keep it from the others. */
export function createListeners<T>() {
  const handlers = new Set<{ call: (value: T) => void }>();
  const add = (call: (value: T) => void): Subscription => {
    const handler = { call };
    handlers.add(handler);
    return { remove: () => void handlers.delete(handler) };
  };
  return {
    add,
    /** For React's `useSyncExternalStore`. */
    subscribe: (draw: () => void) => add(draw).remove,
    emit(value: T) {
      for (const handler of [...handlers]) {
        try {
          handler.call(value);
        } catch (error) {
          reportError(error);
        }
      }
    },
    get count() {
      return handlers.size;
    },
  };
}
