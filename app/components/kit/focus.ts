/** Whether the focus on it brings up the keyboard. */
export const takesText = (element: Element | null) =>
  !!element?.matches('input, textarea, [contenteditable]');

/** Gives the focus to something that is no control, for a screen reader to read on from there. */
export function focusOn(element: HTMLElement) {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}

/** Gives the focus back. Safari would draw a ring around it, also where a finger had been and none was before. */
export function focusAgain(element: HTMLElement, hadRing = true) {
  if (!hadRing) {
    element.style.outline = 'none';
    element.addEventListener('blur', () => element.style.removeProperty('outline'), { once: true });
  }
  element.focus({ preventScroll: true });
}
