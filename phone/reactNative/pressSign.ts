const FADE_MS = 250;

/** There is one press at a time. */
let pressed: HTMLElement | undefined;

/** A row gets a tint, anything smaller fades a little; whoever names an opacity gets that. */
export function showPress(element: HTMLElement, opacity?: number) {
  showRelease();
  const isRow = opacity === undefined && element.offsetWidth > innerWidth / 2;
  element.dataset.press = isRow ? 'row' : 'part';
  if (opacity !== undefined) element.style.setProperty('--pressOpacity', `${opacity}`);
  pressed = element;
}

/** The sign fades after the finger has gone, so that the shortest tap shows it, too. */
export function showRelease() {
  const element = pressed;
  if (!element) return;
  pressed = undefined;
  element.dataset.press += '-over';
  setTimeout(() => {
    if (element !== pressed) delete element.dataset.press;
  }, FADE_MS);
}
