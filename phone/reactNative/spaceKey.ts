/**
 * The space bar presses what Enter presses. Of itself the browser, and the package for views, do so only with buttons,
 * while tabs, options, switches and rows are pressed as well: all that shows a hand under the mouse.
 */
export function pressBySpace() {
  document.addEventListener(
    'keydown',
    (event) => {
      const { target, key, repeat } = event;
      if (key !== ' ' || !(target instanceof HTMLElement) || target.tabIndex < 0) return;
      if (target.matches('button, a, input, textarea, select, summary, [role="button"], [contenteditable]'))
        return;
      if (getComputedStyle(target).cursor !== 'pointer') return;
      event.preventDefault();
      if (!repeat) target.click();
    },
    true,
  );
}
