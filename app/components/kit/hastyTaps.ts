/** For so long a second tap may still be meant for what the first one pressed. */
const DOUBLE_TAP = 500;
/** Nobody has seen yet, and chosen to tap, what has lain there for less. */
const MOMENT = 250;
/** Two taps of one finger fall no further apart. */
const REACH = 32;
/** How long a place that was tapped is watched, and how often one looks. */
const WATCH = 3000;
const LOOK = 50;

const PRESSED =
  'button:enabled, a, label, input, textarea, select, summary, [tabindex]:not([aria-disabled="true"])';
const HAS_STATE = '[aria-pressed], [aria-selected], [aria-checked], [aria-expanded]';

interface Thing {
  element: Element | null | undefined;
  /**
   * An element may be used again for the next record: 删除 of another person. Absent where the name may tell a state,
   * which the tap itself changes: 赞 4.
   */
  name?: string | null;
}

const isSame = (one: Thing, other: Thing) => one.element === other.element && one.name === other.name;

/** Where a finger has pressed something, and what has come to lie there since. */
interface Place {
  x: number;
  y: number;
  /** When it was tapped, and when a tap was last refused there. */
  at: number;
  refused: number;
  pressed: Thing;
  present: Thing;
  /** Since when that lies there. */
  since: number;
  looked: number;
}

let place: Place | undefined;
/** Lists whose rows have moved: when, and from which height of the screen down. */
const moved = new WeakMap<Element, { at: number; below: number }>();

/** What a tap there would press, or else only hit. */
function thingAt(x: number, y: number): Thing {
  const hit = document.elementFromPoint(x, y);
  const element = hit?.closest(PRESSED) ?? hit;
  return { element, name: element?.matches(HAS_STATE) ? undefined : element?.getAttribute('aria-label') };
}

const isFar = (place: Place, x: number, y: number) => Math.hypot(x - place.x, y - place.y) > REACH;

function look(place: Place) {
  place.looked = performance.now();
  const present = thingAt(place.x, place.y);
  if (!isSame(present, place.present)) Object.assign(place, { present, since: place.looked });
}

/** Before each picture: a busy page would be late to look after it. */
function follow(tapped: Place) {
  if (place !== tapped) return;
  const now = performance.now();
  if (now - tapped.looked > LOOK) look(tapped);
  if (now - Math.max(tapped.at, tapped.refused) < WATCH) requestAnimationFrame(() => follow(tapped));
  else place = undefined;
}

function rowsMovedUnder(target: Element, y: number, now: number) {
  for (let element: Element | null = target; element; element = element.parentElement) {
    const move = moved.get(element);
    if (move && y >= move.below) return now - move.at < MOMENT;
  }
  return false;
}

/** Whether what lies there has come too recently for a tap to be meant for it. */
export function isTooNew(target: Element, x: number, y: number, now = performance.now()) {
  if (rowsMovedUnder(target, y, now)) return true;
  if (!place || isFar(place, x, y)) return false;
  look(place);
  if (isSame(place.present, place.pressed)) return false;
  return now - place.at < DOUBLE_TAP || now - Math.max(place.since, place.refused) < MOMENT;
}

/** The rows of a list from this height of the screen down are others than a moment ago. */
export const rowsMoved = (list: Element, below: number) => {
  moved.set(list, { at: performance.now(), below });
};

function hear(event: MouseEvent) {
  const { target, clientX: x, clientY: y, timeStamp: at } = event;
  // Keys and screen readers press what they have chosen.
  if (!event.detail || !(target instanceof Element)) return;
  if (isTooNew(target, x, y, at)) {
    if (place) place.refused = at;
    event.preventDefault();
    event.stopImmediatePropagation();
    return;
  }
  const pressed = thingAt(x, y);
  const tapped = { x, y, at, refused: 0, pressed, present: pressed, since: at, looked: at };
  place = tapped;
  // Until then a second tap counts as one of two; the page that opens meanwhile has the time for itself.
  setTimeout(() => follow(tapped), DOUBLE_TAP - MOMENT);
}

/** Whoever scrolls, drags or goes elsewhere with the mouse looks at what comes. */
function leave({ type, clientX, clientY }: PointerEvent | WheelEvent) {
  if (place && (type !== 'pointermove' || isFar(place, clientX, clientY))) place = undefined;
}

/**
 * What appears under a finger takes no tap until it has been there for a moment: the second tap of a double tap would
 * approve the next flow, delete the row that moved up, or press what lies below a sheet that closes. What stays can be
 * tapped as quickly as one likes, so a thing of its own (a row, the bar of a record) needs a `key` of its own.
 */
export function refuseHastyTaps() {
  document.addEventListener('click', hear, true);
  for (const type of ['pointermove', 'pointercancel', 'wheel'] as const)
    document.addEventListener(type, leave, { capture: true, passive: true });
}
