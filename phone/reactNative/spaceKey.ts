const native = 'button, a, input, textarea, select, summary, [contenteditable]';

/**
 * The space bar presses what Enter presses. Of itself the browser does so only with its own buttons, while tabs, options,
 * switches and rows are pressed as well: all that shows a hand under the mouse.
 */
export function pressBySpace() {
  const press = (event: KeyboardEvent) => {
    const { target, key, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement)) return;
    if (!target.hasAttribute('tabindex') || target.matches(native)) return;
    if (target.role !== 'button' && getComputedStyle(target).cursor !== 'pointer') return;
    event.preventDefault();
    // Whoever listens for the key itself has been served.
    event.stopPropagation();
    if (!repeat) target.click();
  };
  document.addEventListener('keydown', press, true);
}
