interface NumberAnimation {
  from: number;
  to: number;
  /** Milliseconds. */
  duration: number;
  easing?: (part: number) => number;
  onUpdate(value: number): void;
  /** True when it arrived, false when it was stopped. */
  onEnd?(finished: boolean): void;
}

const easeInOut = (part: number) => (part < 0.5 ? 2 * part * part : 1 - (2 - 2 * part) ** 2 / 2);
export const linear = (part: number) => part;

/** Moves a number over time; the answer stops it where it is. */
export function animateNumber(animation: NumberAnimation): () => void {
  const { from, to, duration, easing = easeInOut, onUpdate, onEnd } = animation;
  const begun = performance.now();
  let frame = 0;
  let over = false;
  const finish = (finished: boolean) => {
    if (over) return;
    over = true;
    cancelAnimationFrame(frame);
    onEnd?.(finished);
  };
  const step = (now: number) => {
    const part = duration > 0 ? Math.max(0, Math.min(1, (now - begun) / duration)) : 1;
    onUpdate(from + (to - from) * easing(part));
    if (part < 1 && !over) frame = requestAnimationFrame(step);
    else finish(true);
  };
  frame = requestAnimationFrame(step);
  return () => finish(false);
}
