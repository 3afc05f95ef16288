import type { Locator } from 'vitest/browser';

const PAUSE = 50;

function isOutOfReach(element: Element) {
  const isShown = element.checkVisibility({ visibilityProperty: true });
  return (
    !isShown || element.closest('[inert], [aria-hidden=true], [data-scene]:has(> [data-shield])') !== null
  );
}

function found(locator: Locator) {
  try {
    return locator.query();
  } catch {
    return null;
  }
}

/**
 * The browser's driver holds on to the element that it found first, also when a new page comes to lie above it before
 * it is pressed. With this the driver looks only once there is something in reach.
 */
export function lookAgain(locators: object, actions: string[], patience: number) {
  const all = locators as Record<string, (...given: unknown[]) => Promise<void>>;
  for (const name of actions) {
    const act = all[name];
    all[name] = async function (this: Locator, ...given) {
      const end = performance.now() + patience;
      for (;;) {
        const element = found(this);
        if (!element || !isOutOfReach(element) || performance.now() > end) return act.apply(this, given);
        await new Promise((over) => setTimeout(over, PAUSE));
      }
    };
  }
}
