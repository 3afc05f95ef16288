type Options = { timeout?: number };

/** First time that is given to what is found, in milliseconds; the next ones are twice as long each. */
const FIRST = 700;

/**
 * The browser's driver holds on to the element that it found first, also when a new page comes to lie above it before
 * it is pressed. With this it looks anew, as a person would. `actions` has the place of each one's options.
 */
export function lookAgain(locator: object, actions: Record<string, number>, patience: number) {
  const all = locator as Record<string, (...given: unknown[]) => Promise<void>>;
  for (const [name, place] of Object.entries(actions)) {
    const act = all[name];
    all[name] = async function (this: object, ...given) {
      const end = Date.now() + patience;
      for (let time = FIRST; ; time *= 2) {
        const timeout = Math.min(time, Math.max(1, end - Date.now()));
        const options = { timeout, ...(given[place] as Options) };
        try {
          return await act.apply(this, [...given.slice(0, place), options]);
        } catch (error) {
          // What was carried out is not done twice.
          const isDone = /performing \w+ action/.test(String(error));
          if (isDone || timeout < time || options.timeout !== timeout) throw error;
        }
      }
    };
  }
}
