import { inject } from 'vitest';
import { type Locator, page } from 'vitest/browser';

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

async function untilInReach(locator: Locator) {
  const end = performance.now() + inject('patience');
  for (;;) {
    const element = found(locator);
    if (!element || !isOutOfReach(element) || performance.now() > end) return;
    await new Promise((over) => setTimeout(over, PAUSE));
  }
}

/**
 * The browser's driver holds on to the element that it found first, also when a new page comes to lie above it before
 * it is pressed. With this the driver looks only once there is something in reach, and again if that went away.
 */
const locators = Object.getPrototypeOf(page.getByText(''));
for (const name of ['click', 'fill']) {
  const act = locators[name];
  locators[name] = async function (this: Locator, ...given: unknown[]) {
    await untilInReach(this);
    try {
      return await act.apply(this, given);
    } catch (error) {
      const element = found(this);
      // What was begun is not done twice.
      if (!element || isOutOfReach(element) || /performing \w+ action/.test(String(error))) throw error;
      return act.apply(this, given);
    }
  };
}
