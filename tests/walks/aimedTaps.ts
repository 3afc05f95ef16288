import type { Page } from 'playwright-core';

declare global {
  interface Window {
    isTapRefused?: boolean;
  }
}

function hearTaps() {
  const hear = (isRefused: boolean, once: boolean) =>
    document.addEventListener(
      'click',
      () => {
        window.isTapRefused = isRefused;
      },
      { capture: true, once },
    );
  hear(true, false);
  // After the app's own listener, which lets no refused tap through.
  window.addEventListener('click', () => hear(false, true), true);
}

const patched = new WeakSet<object>();

/** The app refuses taps on what has only just appeared under the finger: a person sees it, and taps again. */
export async function aimTaps(page: Page) {
  await page.addInitScript(hearTaps);
  const locators = Object.getPrototypeOf(page.locator('body'));
  if (patched.has(locators)) return;
  patched.add(locators);
  for (const name of ['tap', 'click']) {
    const act = locators[name];
    locators[name] = async function (this: { page(): Page }, ...given: unknown[]) {
      const isRefused = () => this.page().evaluate(() => window.isTapRefused);
      await act.apply(this, given);
      // A tap may lead to another page or close this one.
      while (await isRefused().catch(() => false)) {
        await this.page().waitForTimeout(300);
        await act.apply(this, given);
      }
    };
  }
}
