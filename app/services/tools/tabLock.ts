/** Settles when others can have it. */
export type LetGo = () => Promise<unknown>;

/** Where the browser has no locks: those of this tab. */
const held = new Set<string>();

function ownLock(name: string): LetGo | undefined {
  if (held.has(name)) return undefined;
  held.add(name);
  return async () => void held.delete(name);
}

/**
 * Takes a lock that the tabs of a browser share, until it is let go or the tab comes to its end. Nothing: it is taken.
 * Browsers that lack locks, as where the app came without HTTPS, know of no other tab.
 */
export const tabLock = (name: string) =>
  new Promise<LetGo | undefined>((resolve) => {
    if (!navigator.locks) return resolve(ownLock(name));
    const released = navigator.locks.request(name, { ifAvailable: true }, (lock) => {
      if (!lock) return resolve(undefined);
      return new Promise<void>((end) => {
        resolve(() => {
          end();
          return released;
        });
      });
    });
    released.catch(() => resolve(ownLock(name)));
  });
