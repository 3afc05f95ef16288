import { attachPan } from '@app/components/kit/pan';
import { scrollerFor } from '@app/components/kit/scrollers';

interface PullHand {
  /** Takes the page where it stands, also on its way back: how far that is below its place. Undefined: not now. */
  grab(): number | undefined;
  pull(way: number): void;
  release(): void;
}

const SLOP = 4;
/** Turns of the wheel that belong together. */
const WHEEL_PAUSE = 200;

/**
 * Lets a page be pulled down past its upper end, also by a finger that has scrolled it there. Only a finger can do
 * that: the browser scrolls no farther than the page goes, so that a fling ends at its beginning.
 */
export function followPull(frame: HTMLElement, scroller: HTMLElement, hand: PullHand) {
  /** Where the finger came down, and the offset that the page had then; negative when it was pulled already. */
  let start: { x: number; y: number; offset: number } | undefined;
  let isDecided = false;
  let isOurs = false;

  function end() {
    if (!start) return;
    const hasPulled = isOurs || start.offset < 0;
    start = undefined;
    if (isOurs) scroller.style.overflowY = '';
    isOurs = false;
    if (hasPulled) hand.release();
  }

  function touchStart({ touches }: TouchEvent) {
    end();
    if (touches.length > 1) return;
    const way = hand.grab();
    if (way === undefined) return;
    const [{ clientX, clientY }] = touches;
    start = { x: clientX, y: clientY, offset: scroller.scrollTop - way };
    isDecided = false;
  }

  function touchMove(event: TouchEvent) {
    if (!start) return;
    const [{ clientX, clientY }] = event.touches;
    const dx = clientX - start.x;
    const dy = clientY - start.y;
    if (!isDecided) {
      if (Math.hypot(dx, dy) < SLOP) return;
      isDecided = true;
      const inner = scrollerFor(event.target as Element, frame, 'y', dy);
      const isElsewhere = inner !== null && inner !== scroller;
      if (event.defaultPrevented || isElsewhere || Math.abs(dx) > Math.abs(dy)) return end();
    }
    const offset = start.offset - dy;
    if (offset >= 0 && !isOurs) return;
    if (event.cancelable) event.preventDefault();
    // The browser has the finger already: keep it from moving the page along.
    else if (!isOurs) scroller.style.overflowY = 'hidden';
    // What lies under the finger is no longer being pressed, as with any scrolling.
    if (!isOurs) scroller.dispatchEvent(new Event('scroll'));
    isOurs = true;
    hand.pull(Math.max(0, -offset));
    scroller.scrollTop = Math.max(0, offset);
  }

  // A listener that may stop the browser makes it wait: only at the upper end is there a reason for it.
  let isAtEnd = true;
  frame.addEventListener('touchmove', touchMove, { passive: false });
  function listen() {
    const now = scroller.scrollTop <= 0;
    if (now === isAtEnd) return;
    isAtEnd = now;
    frame.removeEventListener('touchmove', touchMove);
    frame.addEventListener('touchmove', touchMove, { passive: !now });
  }

  let turnedAt = 0;
  let isWheelOurs = false;
  let wheelWay = 0;
  function wheel({ deltaY, timeStamp }: WheelEvent) {
    const isNew = timeStamp - turnedAt > WHEEL_PAUSE;
    turnedAt = timeStamp;
    if (isNew) {
      // What the page still glides when it arrives pulls nothing.
      const way = scroller.scrollTop <= 0 && deltaY < 0 ? hand.grab() : undefined;
      isWheelOurs = way !== undefined;
      wheelWay = way ?? 0;
    }
    if (!isWheelOurs) return;
    wheelWay = Math.max(0, wheelWay - deltaY);
    hand.pull(wheelWay);
  }

  scroller.addEventListener('scroll', listen, { passive: true });
  frame.addEventListener('touchstart', touchStart, { passive: true });
  frame.addEventListener('touchend', end);
  frame.addEventListener('touchcancel', end);
  frame.addEventListener('wheel', wheel, { passive: true });
  const detachMouse = attachPan(frame, () => ({
    mouseOnly: true,
    axis: 'y',
    accept: ({ target, dy }) => dy > 0 && !scrollerFor(target, frame, 'y', dy) && hand.grab() !== undefined,
    move: ({ dy }) => hand.pull(Math.max(0, dy)),
    end: () => hand.release(),
  }));

  return {
    /** The page moves by itself from here on; the finger that still lies on it is forgotten. */
    drop() {
      start = undefined;
      isWheelOurs = false;
      if (isOurs) scroller.style.overflowY = '';
      isOurs = false;
    },
    detach() {
      scroller.removeEventListener('scroll', listen);
      frame.removeEventListener('touchmove', touchMove);
      frame.removeEventListener('touchstart', touchStart);
      frame.removeEventListener('touchend', end);
      frame.removeEventListener('touchcancel', end);
      frame.removeEventListener('wheel', wheel);
      detachMouse();
    },
  };
}
