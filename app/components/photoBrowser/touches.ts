export interface Point {
  x: number;
  y: number;
}

/** What the fingers have done since their number last changed. Places are seen from the element's middle. */
export interface Touches extends Point {
  fingers: number;
  dx: number;
  dy: number;
  /** How far two fingers have spread: 2 is twice as far apart. */
  spread: number;
  /** Points per millisecond. */
  vx: number;
  vy: number;
}

interface TouchHandlers {
  /** A finger more, or one less. */
  start(touches: Touches): void;
  move(touches: Touches): void;
  /** The last finger was lifted. */
  end(touches: Touches): void;
  tap(point: Point): void;
  doubleTap(point: Point): void;
}

const TAP_MS = 300;
const TAP_SLOP = 10;
const DOUBLE_MS = 260;
const DOUBLE_SLOP = 40;

const distance = (one: Point, other: Point) => Math.hypot(one.x - other.x, one.y - other.y);

/** Follows the fingers, or the mouse, over an element that leaves no touch to the browser. */
export function watchTouches(element: HTMLElement, handlers: TouchHandlers): () => void {
  const fingers = new Map<number, Point>();
  let base = { x: 0, y: 0, width: 0 };
  let trail: Array<Point & { at: number }> = [];
  /** The first finger, for as long as it may become a tap. */
  let touch: (Point & { at: number }) | undefined;
  let lastTap: (Point & { at: number }) | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const middle = () => {
    const points = [...fingers.values()];
    const x = points.reduce((sum, point) => sum + point.x, 0) / points.length;
    const y = points.reduce((sum, point) => sum + point.y, 0) / points.length;
    return { x, y, width: points.length > 1 ? distance(points[0], points[1]) : 0 };
  };

  /** `now` is the event's own time: a busy page hears of quick moves late and all at once. */
  const read = (now: number): Touches => {
    const { x, y, width } = middle();
    trail = [...trail.filter(({ at }) => now - at < 100), { x, y, at: now }];
    const since = Math.max(now - trail[0].at, 1);
    return {
      x,
      y,
      fingers: fingers.size,
      dx: x - base.x,
      dy: y - base.y,
      spread: base.width ? width / base.width : 1,
      vx: (x - trail[0].x) / since,
      vy: (y - trail[0].y) / since,
    };
  };

  const restart = (now: number) => {
    base = middle();
    trail = [];
    handlers.start(read(now));
  };

  const pointOf = (event: PointerEvent): Point => {
    const { left, top, width, height } = element.getBoundingClientRect();
    return { x: event.clientX - left - width / 2, y: event.clientY - top - height / 2 };
  };

  const down = (event: PointerEvent) => {
    if (event.button || (event.target as Element).closest('[role="button"]')) return;
    element.setPointerCapture(event.pointerId);
    fingers.set(event.pointerId, pointOf(event));
    touch = fingers.size === 1 ? { ...pointOf(event), at: event.timeStamp } : undefined;
    restart(event.timeStamp);
  };

  const move = (event: PointerEvent) => {
    if (!fingers.has(event.pointerId)) return;
    const point = pointOf(event);
    fingers.set(event.pointerId, point);
    if (touch && distance(touch, point) > TAP_SLOP) touch = undefined;
    handlers.move(read(event.timeStamp));
  };

  const tapped = (point: Point, at: number) => {
    clearTimeout(timer);
    if (lastTap && at - lastTap.at < DOUBLE_MS + TAP_MS && distance(lastTap, point) < DOUBLE_SLOP) {
      lastTap = undefined;
      return handlers.doubleTap(point);
    }
    lastTap = { ...point, at };
    timer = setTimeout(() => {
      lastTap = undefined;
      handlers.tap(point);
    }, DOUBLE_MS);
  };

  const up = (event: PointerEvent) => {
    if (!fingers.has(event.pointerId)) return;
    const now = event.timeStamp;
    const last = read(now);
    fingers.delete(event.pointerId);
    if (fingers.size) return restart(now);
    handlers.end(last);
    if (touch && event.type === 'pointerup' && now - touch.at < TAP_MS) tapped(touch, now);
  };

  const still = (event: Event) => event.preventDefault();
  element.addEventListener('pointerdown', down);
  element.addEventListener('pointermove', move);
  element.addEventListener('pointerup', up);
  element.addEventListener('pointercancel', up);
  // A quick swipe is a throw to the browser, which then takes the next taps for the hand that stops it.
  element.addEventListener('touchmove', still, { passive: false });
  element.addEventListener('contextmenu', still);
  element.addEventListener('dragstart', still);
  return () => {
    clearTimeout(timer);
    element.removeEventListener('pointerdown', down);
    element.removeEventListener('pointermove', move);
    element.removeEventListener('pointerup', up);
    element.removeEventListener('pointercancel', up);
    element.removeEventListener('touchmove', still);
    element.removeEventListener('contextmenu', still);
    element.removeEventListener('dragstart', still);
  };
}
