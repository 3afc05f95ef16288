const EDGE = 24;
const SLOP = 8;
/** Points per millisecond from which a flick counts. */
const FLICK = 0.3;

interface SwipeHandlers {
  /** False: no swipe now. */
  begin(): boolean;
  /** `part` of the way, 0 to 1. */
  move(part: number): void;
  end(back: boolean, part: number): void;
}

/** Follows a finger that comes in from the left edge of the element. */
export function watchSwipeBack(element: HTMLElement, handlers: SwipeHandlers) {
  let finish: ((back: boolean) => void) | undefined;

  const start = (event: TouchEvent) => {
    finish?.(false);
    const { left, width } = element.getBoundingClientRect();
    const first = event.touches[0];
    if (event.touches.length > 1 || first.clientX - left > EDGE) return;
    let swiping = false;
    let part = 0;
    let speed = 0;
    let last = { x: first.clientX, time: event.timeStamp };

    const move = (next: TouchEvent) => {
      const { clientX, clientY } = next.touches[0];
      const along = clientX - first.clientX;
      const across = Math.abs(clientY - first.clientY);
      if (!swiping) {
        if (Math.max(along, across) < SLOP) return;
        if (across > along || !handlers.begin()) return finish?.(false);
        swiping = true;
      }
      next.preventDefault();
      speed = (clientX - last.x) / Math.max(1, next.timeStamp - last.time);
      last = { x: clientX, time: next.timeStamp };
      part = Math.min(1, Math.max(0, along / width));
      handlers.move(part);
    };
    const lift = () => finish?.(speed > FLICK || (part > 0.4 && speed > -FLICK));
    const cancel = () => finish?.(false);
    finish = (back) => {
      finish = undefined;
      element.removeEventListener('touchmove', move);
      element.removeEventListener('touchend', lift);
      element.removeEventListener('touchcancel', cancel);
      if (swiping) handlers.end(back, part);
    };
    // Added only now: a listener that may prevent scrolling would slow down every other touch.
    element.addEventListener('touchmove', move, { passive: false });
    element.addEventListener('touchend', lift);
    element.addEventListener('touchcancel', cancel);
  };
  element.addEventListener('touchstart', start, { passive: true });
  return () => {
    finish?.(false);
    element.removeEventListener('touchstart', start);
  };
}
