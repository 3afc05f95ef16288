import { isTooNew, refuseHastyTaps } from '@app/components/kit/hastyTaps';
import { inject } from 'vitest';
import { type Locator, page } from 'vitest/browser';

const PAUSE = 50;
const pause = () => new Promise((over) => setTimeout(over, PAUSE));

/** The app refuses presses on what has only just appeared. */
let isRefused = false;
const hear = (refused: boolean) =>
  document.addEventListener(
    'click',
    () => {
      isRefused = refused;
    },
    true,
  );
hear(true);
refuseHastyTaps();
hear(false);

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
    // Two of them, when the former pop-up is still on its way out.
    if (!locator.elements().some(isOutOfReach) || performance.now() > end) return;
    await pause();
  }
}

/** A person presses what was there for long enough to be seen. */
async function untilSeen(locator: Locator, { position }: { position?: { x: number; y: number } } = {}) {
  const end = performance.now() + inject('patience');
  for (;;) {
    const element = found(locator);
    if (!element) return;
    // As the driver does before it presses.
    (element as any).scrollIntoViewIfNeeded();
    const { left, top, width, height } = element.getBoundingClientRect();
    const { x, y } = position ?? { x: width / 2, y: height / 2 };
    if (!isTooNew(element, left + x, top + y)) return;
    if (performance.now() > end) throw new Error(`${locator} keeps changing, so nobody can press it`);
    await pause();
  }
}

/**
 * The browser's driver holds on to the element that it found first, also when a new page comes to lie above it before
 * it is pressed. With this the driver looks only once there is something in reach, and again if that went away.
 */
const locators = Object.getPrototypeOf(page.getByText(''));
for (const name of ['click', 'dblClick', 'fill']) {
  const act = locators[name];
  locators[name] = async function (this: Locator, ...given: unknown[]) {
    await untilInReach(this);
    try {
      if (name === 'fill') return await act.apply(this, given);
      do {
        await untilSeen(this, given[0] as object);
        isRefused = false;
        await act.apply(this, given);
        // Of a double tap the second one may be refused.
      } while (isRefused && name === 'click');
      return;
    } catch (error) {
      const element = found(this);
      // What was begun is not done twice.
      if (!element || isOutOfReach(element) || /performing \w+ action/.test(String(error))) throw error;
      return act.apply(this, given);
    }
  };
}
