/** Settles when other tabs can have it. */
export type LetGo = () => Promise<unknown>;

/**
 * Takes a lock that the tabs of a browser share, until it is let go or the tab comes to its end. Nothing: it is taken.
 * Browsers that lack locks, as where the app came without HTTPS, know of no other tab.
 */
export const tabLock = (name: string) =>
  new Promise<LetGo | undefined>((resolve) => {
    const free = () => resolve(async () => {});
    if (!navigator.locks) return free();
    const released = navigator.locks.request(name, { ifAvailable: true }, (lock) => {
      if (!lock) return resolve(undefined);
      return new Promise<void>((end) => {
        resolve(() => {
          end();
          return released;
        });
      });
    });
    released.catch(free);
  });
