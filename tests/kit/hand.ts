import { isTooNew } from '@app/components/kit/hastyTaps';
import { cdp } from 'vitest/browser';

interface Way {
  dx?: number;
  dy?: number;
  /** Milliseconds on the spot before the movement. */
  hold?: number;
  /** Milliseconds on the spot after it; without them the finger throws. */
  rest?: number;
  steps?: number;
  /** Where the finger comes down; absent: the middle. */
  from?: { x: number; y: number };
}

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

type Point = { x: number; y: number };

/** Where the hand comes down, and how the frame that the tests run in maps to the browser's window. */
async function start(element: Element, from?: Point) {
  let box = element.getBoundingClientRect();
  // Something that is still moving in cannot be hit.
  for (let before: DOMRect | undefined; before?.top !== box.top || before.left !== box.left; ) {
    before = box;
    await wait(40);
    box = element.getBoundingClientRect();
  }
  const frame = window.frameElement?.getBoundingClientRect();
  const scale = frame ? frame.width / window.innerWidth : 1;
  const at = { x: box.left + (from?.x ?? box.width / 2), y: box.top + (from?.y ?? box.height / 2) };
  // Nor is it pressed before one has seen it.
  while (isTooNew(element, at.x, at.y)) await wait(40);
  const outside = ({ x, y }: Point) => ({
    x: (frame?.left ?? 0) + x * scale,
    y: (frame?.top ?? 0) + y * scale,
  });
  return { at, outside };
}

const STEP = 16;

/** A hand with a steady clock of its own: on a busy machine it moves as quickly as on an idle one. */
function createHand() {
  let clock = Date.now();
  return {
    send: (kind: 'Touch' | 'Mouse', params: object) =>
      (cdp() as any).send(`Input.dispatch${kind}Event`, { ...params, timestamp: clock / 1000 }),
    async wait(time: number) {
      clock += time;
      await wait(time);
    },
  };
}
type Hand = ReturnType<typeof createHand>;

async function travel(hand: Hand, at: Point, way: Way, put: (to: Point) => Promise<unknown>) {
  const { dx = 0, dy = 0, hold = 0, rest = 0, steps = 8 } = way;
  if (hold) await hand.wait(hold);
  for (let step = 1; step <= steps; step += 1) {
    await put({ x: at.x + (dx * step) / steps, y: at.y + (dy * step) / steps });
    await hand.wait(STEP);
  }
  if (rest) await hand.wait(rest);
}

/** A real finger and a real mouse, as the browser reports them. */
export const finger = {
  async drag(element: Element, way: Way, held?: () => unknown) {
    const { at, outside } = await start(element, way.from);
    const hand = createHand();
    const touch = (type: string, point?: Point) =>
      hand.send('Touch', { type, touchPoints: point ? [outside(point)] : [] });
    await touch('touchStart', at);
    try {
      await travel(hand, at, way, (to) => touch('touchMove', to));
      await held?.();
    } finally {
      // A finger that stays on the screen would spoil the tests that follow.
      await touch('touchEnd');
    }
  },
  tap: (element: Element) => finger.drag(element, { steps: 0 }),
  /** Both taps are on their way at once: the second one comes in time on a busy machine, too. */
  async doubleTap(element: Element) {
    const { at, outside } = await start(element);
    const hand = createHand();
    const touches = [[outside(at)], [], [outside(at)], []];
    await Promise.all(
      touches.map((touchPoints) =>
        hand.send('Touch', { type: touchPoints.length ? 'touchStart' : 'touchEnd', touchPoints }),
      ),
    );
  },
  /**
   * Two fingers around the element's middle change their distance, by about the factor; the exact one is returned. The
   * browser moves them itself. If they were sent as one finger is, no later touch on this page of the browser would
   * reach a web page in a frame, also in the test files that follow there.
   */
  async pinch(element: Element, scaleFactor: number) {
    const { at, outside } = await start(element);
    const distances: number[] = [];
    const measure = ({ touches: [one, other] }: TouchEvent) => {
      if (other) distances.push(Math.hypot(other.clientX - one.clientX, other.clientY - one.clientY));
    };
    const heard = ['touchstart', 'touchmove'] as const;
    for (const type of heard) document.addEventListener(type, measure, true);
    const gesture = { ...outside(at), scaleFactor, gestureSourceType: 'touch' };
    await (cdp() as any).send('Input.synthesizePinchGesture', gesture);
    for (const type of heard) document.removeEventListener(type, measure, true);
    return distances.at(-1)! / distances[0];
  },
  /** From place to place over the element without being lifted. */
  async trace(element: Element, places: Point[]) {
    const { at, outside } = await start(element, places[0]);
    const hand = createHand();
    const touch = (type: string, point?: Point) =>
      hand.send('Touch', { type, touchPoints: point ? [outside(point)] : [] });
    await touch('touchStart', at);
    for (const { x, y } of places.slice(1))
      await touch('touchMove', { x: at.x + x - places[0].x, y: at.y + y - places[0].y });
    await touch('touchEnd');
  },
};

export const mouse = {
  async drag(element: Element, way: Way, held?: () => unknown) {
    const { at, outside } = await start(element, way.from);
    const hand = createHand();
    const put = (type: string, point: Point) =>
      hand.send('Mouse', {
        type,
        ...outside(point),
        button: 'left',
        buttons: 1,
        clickCount: 1,
      });
    let last = at;
    await put('mousePressed', at);
    await travel(hand, at, way, (to) => {
      last = to;
      return put('mouseMoved', to);
    });
    await held?.();
    await put('mouseReleased', last);
  },
};

/** A press on whatever lies there, at a time of its own: on a busy machine a double tap would take longer. */
export function tapAt(x: number, y: number, timeStamp = performance.now()) {
  const press = { clientX: x, clientY: y, detail: 1, bubbles: true, cancelable: true };
  const event = new MouseEvent('click', press);
  Object.defineProperty(event, 'timeStamp', { value: timeStamp });
  document.elementFromPoint(x, y)!.dispatchEvent(event);
}
