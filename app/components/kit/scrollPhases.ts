import { MOUSE_DRAG, MOUSE_LIFT } from './mouseScroll';

interface ScrollPhases {
  /** A finger begins to move the content. */
  drag(): void;
  /** The finger that moved it is lifted. */
  lift(): void;
  /** The content has come to rest after the finger was lifted. */
  rest(): void;
}

/** No scroll for so long means that the content rests. */
const STILL = 120;

/** Reports what a finger, the mouse or the wheel does with a scroller. */
export function followScroll(node: HTMLElement, phases: ScrollPhases): () => void {
  let finger = false;
  let dragging = false;
  let gliding = false;
  let wheeling = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const drag = () => {
    if (dragging) return;
    clearTimeout(timer);
    dragging = true;
    gliding = false;
    phases.drag();
  };
  const lift = () => {
    finger = false;
    if (!dragging) return;
    dragging = false;
    phases.lift();
    gliding = true;
    still();
  };
  const still = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      if (wheeling) {
        wheeling = false;
        lift();
      } else if (gliding) {
        gliding = false;
        phases.rest();
      }
    }, STILL);
  };
  const scroll = (event: Event) => {
    if (event.target !== node) return;
    if (finger) drag();
    else if (gliding || wheeling) still();
  };
  /** Whoever stops a glide means no row, however long it is held: views give a press up when the page scrolls. */
  const hold = () => {
    if (gliding) setTimeout(() => document.dispatchEvent(new Event('scroll')));
  };
  const touchStart = () => {
    finger = true;
    hold();
  };
  const touchEnd = (event: TouchEvent) => {
    if (!event.touches.length) lift();
  };
  const wheel = () => {
    wheeling = true;
    drag();
    still();
  };

  node.addEventListener('scroll', scroll, { passive: true });
  node.addEventListener('touchstart', touchStart, { passive: true });
  node.addEventListener('touchend', touchEnd, { passive: true });
  node.addEventListener('touchcancel', touchEnd, { passive: true });
  node.addEventListener('wheel', wheel, { passive: true });
  node.addEventListener('mousedown', hold);
  node.addEventListener(MOUSE_DRAG, drag);
  node.addEventListener(MOUSE_LIFT, lift);
  return () => {
    clearTimeout(timer);
    node.removeEventListener('scroll', scroll);
    node.removeEventListener('touchstart', touchStart);
    node.removeEventListener('touchend', touchEnd);
    node.removeEventListener('touchcancel', touchEnd);
    node.removeEventListener('wheel', wheel);
    node.removeEventListener('mousedown', hold);
    node.removeEventListener(MOUSE_DRAG, drag);
    node.removeEventListener(MOUSE_LIFT, lift);
  };
}
