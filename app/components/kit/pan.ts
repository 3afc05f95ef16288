import { startInteraction } from './afterInteractions';

export interface Pan {
  /** Position in the window. */
  x: number;
  y: number;
  /** Way since the finger came down. */
  dx: number;
  dy: number;
  /** Speed in points per millisecond. */
  vx: number;
  vy: number;
  target: Element;
  touch: boolean;
}

export interface PanHandlers {
  /** The direction in which a movement is ours; absent: any. */
  axis?: 'x' | 'y';
  /** Milliseconds that the finger has to rest before the drag begins; a movement before that is not ours. */
  hold?: number;
  /** Mouse alone, where the page itself follows the finger. */
  mouseOnly?: boolean;
  accept?(pan: Pan): boolean;
  start?(pan: Pan): void;
  move?(pan: Pan): void;
  end?(pan: Pan): void;
}

const SLOP = 4;
const HOLD_SLOP = 10;
/** For so long after a touch a mouse event may be one that the browser made up from it. */
const ECHO = 800;

/** One finger moves one thing: whoever takes the drag keeps it. */
let owner: object | undefined;
let lastTouch = Number.NEGATIVE_INFINITY;

function isEcho(event: MouseEvent) {
  const { sourceCapabilities: source } = event as { sourceCapabilities?: { firesTouchEvents: boolean } };
  return source ? source.firesTouchEvents : performance.now() - lastTouch < ECHO;
}

/** A text that is marked for it is selected by the mouse, as one that is typed. */
function selectsText(target: Element) {
  if (target.closest('input, textarea, [contenteditable="true"]')) return true;
  for (let element: Element | null = target; element; element = element.parentElement) {
    const { userSelect } = getComputedStyle(element);
    if (userSelect !== 'auto') return userSelect === 'text';
  }
  return false;
}

/** Called as the mouse is let go: the click that follows reaches nothing. */
export function swallowClick() {
  const stop = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('click', stop, { capture: true, once: true });
  setTimeout(() => window.removeEventListener('click', stop, { capture: true }), 0);
}

/** A button under the finger is no longer pressed: the views give a press up when a menu opens. */
const endPress = () => document.dispatchEvent(new Event('contextmenu'));

/** Follows a finger or the mouse over the element. The innermost element that accepts a drag has it. */
export function attachPan(element: HTMLElement, read: () => PanHandlers | false): () => void {
  const me = {};
  let pan: Pan | undefined;
  let handlers: PanHandlers = {};
  let origin = { x: 0, y: 0, at: 0 };
  let trail: Array<{ x: number; y: number; at: number }> = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let endInteraction: (() => void) | undefined;

  const release = () => {
    clearTimeout(timer);
    timer = undefined;
    if (owner === me) owner = undefined;
    endInteraction?.();
    endInteraction = undefined;
    pan = undefined;
  };

  const begin = () => {
    if (!pan || owner || handlers.accept?.(pan) === false) {
      pan = undefined;
      return false;
    }
    owner = me;
    endPress();
    endInteraction = startInteraction();
    handlers.start?.(pan);
    return true;
  };

  const down = (x: number, y: number, at: number, target: Element, touch: boolean) => {
    const current = read();
    if (pan) release();
    if (!current || owner || (!touch && selectsText(target))) return false;
    if (current.mouseOnly && touch) return false;
    handlers = current;
    origin = { x, y, at };
    trail = [origin];
    pan = { x, y, dx: 0, dy: 0, vx: 0, vy: 0, target, touch };
    if (handlers.hold !== undefined) timer = setTimeout(begin, handlers.hold);
    return true;
  };

  const track = (x: number, y: number, at: number) => {
    if (!pan) return;
    trail = [...trail.filter((point) => at - point.at < 100), { x, y, at }];
    const since = Math.max(at - trail[0].at, 1);
    pan = {
      ...pan,
      x,
      y,
      dx: x - origin.x,
      dy: y - origin.y,
      vx: (x - trail[0].x) / since,
      vy: (y - trail[0].y) / since,
    };
  };

  /** Answers whether the movement is ours. */
  const moved = (event: Event, x: number, y: number) => {
    track(x, y, event.timeStamp);
    if (!pan) return false;
    if (owner !== me) {
      const far = Math.hypot(pan.dx, pan.dy);
      if (handlers.hold !== undefined) {
        if (far > HOLD_SLOP) release();
        return false;
      }
      if (far < SLOP) return false;
      const along = Math.abs(pan.dx) > Math.abs(pan.dy) ? 'x' : 'y';
      if (owner || event.defaultPrevented || (handlers.axis && handlers.axis !== along)) {
        release();
        return false;
      }
      if (!begin()) return false;
    }
    handlers.move?.(pan);
    return true;
  };

  /** The phone's own times count: a busy page hears of quick moves late and all at once. */
  const up = (at: number) => {
    const done = owner === me ? pan : undefined;
    // A finger that rested before it was lifted throws nothing.
    const rested = at - (trail.at(-1)?.at ?? 0) > 80;
    release();
    if (done) handlers.end?.(rested ? { ...done, vx: 0, vy: 0 } : done);
    return !!done;
  };

  const touchStart = (event: TouchEvent) => {
    lastTouch = performance.now();
    // Heard where the finger came down: that may be gone from the element by the time it is lifted.
    event.target?.addEventListener('touchend', touchEnd);
    event.target?.addEventListener('touchcancel', touchEnd);
    const { clientX, clientY } = event.touches[0];
    if (event.touches.length > 1) up(event.timeStamp);
    else down(clientX, clientY, event.timeStamp, event.target as Element, true);
  };
  const touchMove = (event: TouchEvent) => {
    const { clientX, clientY } = event.touches[0];
    if (moved(event, clientX, clientY) && event.cancelable) event.preventDefault();
  };
  const touchEnd = (event: Event) => {
    lastTouch = performance.now();
    // The press that ends a drag is no tap.
    if (up(event.timeStamp) && event.cancelable) event.preventDefault();
  };

  const keepStill = (event: Event) => event.preventDefault();
  const mouseMove = (event: MouseEvent) => void moved(event, event.clientX, event.clientY);
  const mouseUp = (event: MouseEvent) => {
    stopMouse();
    if (up(event.timeStamp)) swallowClick();
  };
  const stopMouse = () => {
    window.removeEventListener('mousemove', mouseMove);
    window.removeEventListener('mouseup', mouseUp);
    document.removeEventListener('selectstart', keepStill);
    document.removeEventListener('dragstart', keepStill);
  };
  const mouseDown = (event: MouseEvent) => {
    if (event.button !== 0 || isEcho(event)) return;
    if (!down(event.clientX, event.clientY, event.timeStamp, event.target as Element, false)) return;
    window.addEventListener('mousemove', mouseMove);
    window.addEventListener('mouseup', mouseUp);
    document.addEventListener('selectstart', keepStill);
    document.addEventListener('dragstart', keepStill);
  };
  /** A long press must not open the browser's own menu over a drag. */
  const contextMenu = (event: Event) => {
    if (pan && handlers.hold !== undefined) event.preventDefault();
  };

  element.addEventListener('touchstart', touchStart, { passive: true });
  element.addEventListener('touchmove', touchMove, { passive: false });
  element.addEventListener('mousedown', mouseDown);
  element.addEventListener('contextmenu', contextMenu);
  return () => {
    release();
    stopMouse();
    element.removeEventListener('touchstart', touchStart);
    element.removeEventListener('touchmove', touchMove);
    element.removeEventListener('mousedown', mouseDown);
    element.removeEventListener('contextmenu', contextMenu);
  };
}
