/** Whether the focus on it brings up the keyboard. */
export const takesText = (element: Element | null) =>
  !!element?.matches('input, textarea, [contenteditable]');

/** Gives the focus to something that is no control, for a screen reader to read on from there. */
export function focusOn(element: HTMLElement) {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}
