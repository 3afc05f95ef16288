import { cdp } from 'vitest/browser';

export interface Way {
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

/** Position in the browser's window: the tests run in a frame of it. */
function start(element: Element, from?: Way['from']) {
  const box = element.getBoundingClientRect();
  const frame = window.frameElement?.getBoundingClientRect();
  const scale = frame ? frame.width / window.innerWidth : 1;
  const x = box.left + (from?.x ?? box.width / 2);
  const y = box.top + (from?.y ?? box.height / 2);
  return { x: (frame?.left ?? 0) + x * scale, y: (frame?.top ?? 0) + y * scale };
}

const send = (method: string, params: object) => (cdp() as any).send(method, params);

async function travel(
  at: { x: number; y: number },
  way: Way,
  put: (x: number, y: number) => Promise<unknown>,
) {
  const { dx = 0, dy = 0, hold = 0, rest = 0, steps = 8 } = way;
  if (hold) await wait(hold);
  for (let step = 1; step <= steps; step += 1) {
    await put(at.x + (dx * step) / steps, at.y + (dy * step) / steps);
    await wait(16);
  }
  if (rest) await wait(rest);
}

/** A real finger and a real mouse, as the browser reports them. */
export const finger = {
  async drag(element: Element, way: Way, held?: () => unknown) {
    const at = start(element, way.from);
    const touch = (type: string, x?: number, y?: number) =>
      send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y }] });
    await touch('touchStart', at.x, at.y);
    await travel(at, way, (x, y) => touch('touchMove', x, y));
    await held?.();
    await touch('touchEnd');
  },
  tap: (element: Element) => finger.drag(element, { steps: 0 }),
};

export const mouse = {
  async drag(element: Element, way: Way, held?: () => unknown) {
    const at = start(element, way.from);
    const put = (type: string, x: number, y: number) =>
      send('Input.dispatchMouseEvent', { type, x, y, button: 'left', buttons: 1, clickCount: 1 });
    let last = at;
    await put('mousePressed', at.x, at.y);
    await travel(at, way, (x, y) => {
      last = { x, y };
      return put('mouseMoved', x, y);
    });
    await held?.();
    await put('mouseReleased', last.x, last.y);
  },
};
