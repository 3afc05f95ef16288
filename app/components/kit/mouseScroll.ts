import { attachPan, swallowClick } from './pan';
import { scrollerFor } from './scrollers';

/** Told to a scroller when the mouse takes it and lets it go, as a finger would. */
export const MOUSE_DRAG = 'mousedrag';
export const MOUSE_LIFT = 'mouselift';

const FRICTION = 0.96;
const SLOWEST = 0.03;

let installed = false;

/** On a desktop the mouse pulls every scroller of the page like a finger and throws it on release. */
export function scrollByMouse() {
  if (installed) return;
  installed = true;
  let scroller: HTMLElement | null = null;
  let axis: 'x' | 'y' = 'y';
  let from = 0;
  let glide = 0;

  const placeOf = (node: HTMLElement) => (axis === 'x' ? node.scrollLeft : node.scrollTop);
  const put = (node: HTMLElement, at: number) => {
    node.scroll({ [axis === 'x' ? 'left' : 'top']: at, behavior: 'instant' });
  };
  const stop = () => {
    cancelAnimationFrame(glide);
    glide = 0;
  };
  /** As with a finger, a press that stops a glide is none on what lies there. */
  const hold = () => {
    if (glide) window.addEventListener('mouseup', swallowClick, { capture: true, once: true });
    stop();
  };
  document.addEventListener('mousedown', hold, true);
  document.addEventListener('wheel', stop, { capture: true, passive: true });

  attachPan(document.documentElement, () => ({
    mouseOnly: true,
    accept(pan) {
      axis = Math.abs(pan.dx) > Math.abs(pan.dy) ? 'x' : 'y';
      scroller = scrollerFor(pan.target, null, axis, axis === 'x' ? pan.dx : pan.dy);
      if (scroller) from = placeOf(scroller);
      return !!scroller;
    },
    start: () => scroller?.dispatchEvent(new Event(MOUSE_DRAG)),
    move(pan) {
      if (scroller) put(scroller, from - (axis === 'x' ? pan.dx : pan.dy));
    },
    end(pan) {
      const node = scroller;
      if (!node) return;
      node.dispatchEvent(new Event(MOUSE_LIFT));
      let speed = axis === 'x' ? pan.vx : pan.vy;
      let at = placeOf(node);
      let before = performance.now();
      const step = (now: number) => {
        const since = now - before;
        before = now;
        speed *= FRICTION ** (since / 16);
        at -= speed * since;
        put(node, at);
        const isAtEnd = Math.abs(placeOf(node) - at) > 1;
        glide = isAtEnd || Math.abs(speed) <= SLOWEST ? 0 : requestAnimationFrame(step);
      };
      if (Math.abs(speed) > SLOWEST) glide = requestAnimationFrame(step);
    },
  }));
}
