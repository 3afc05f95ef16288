import { focusOn, takesText } from './focus';

interface Front {
  layer: HTMLElement;
  /** What had the focus when the layer opened. */
  before: Element | null;
}

/** The open layers, the topmost last. */
const fronts: Front[] = [];
let outOfReach: Element[] = [];

/** The phone's own dialogs and banners order themselves, and a layer on its way out still catches taps. */
const OTHERS = 'dialog, [popover], [data-layer]';

function closeOffBelow() {
  for (const element of outOfReach) element.toggleAttribute('inert', false);
  const page = [...document.body.children].filter((element) => !element.matches(OTHERS));
  outOfReach = fronts.length ? [...page, ...fronts.slice(0, -1).map(({ layer }) => layer)] : [];
  for (const element of outOfReach) element.toggleAttribute('inert', true);
}

/** Keys and screen readers reach this layer alone, until the answer is called: it gives the focus back. */
export function bringToFront(layer: HTMLElement, before: Element | null) {
  const front: Front = { layer, before };
  fronts.push(front);
  closeOffBelow();
  const content = layer.querySelector<HTMLElement>('[role="dialog"]');
  if (content && !layer.contains(document.activeElement)) focusOn(content);
  return () => {
    fronts.splice(fronts.indexOf(front), 1);
    // A sheet can go before the question that it asked.
    for (const above of fronts) if (layer.contains(above.before)) above.before = front.before;
    closeOffBelow();
    const focused = document.activeElement;
    // Without any focus the keyboard was put away, and a field would bring it back.
    const isFree = focused === document.body && !takesText(front.before);
    if ((isFree || layer.contains(focused)) && front.before instanceof HTMLElement) {
      front.before.focus({ preventScroll: true });
    }
  };
}
