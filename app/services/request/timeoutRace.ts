/** What a request ends with when its time is up. */
export const timeoutRecord = Object.freeze({
  TypeError: 'HTTP Error 408 - Request Timeout',
  code: 408,
  message: 'time out',
});

const LONGEST_TIMER = 2 ** 31 - 1;

/**
 * Timers stand still while the phone sleeps and may run at another pace than the clock. The factor brings them back
 * to the clock: every timer runs for the time-out times this factor.
 */
let factor = 1;
export const timeoutFactor = () => factor;

/** Bounds keep one leap of the clock from leaving timers that fire at once, or never. */
const correctFactor = (next: number) => {
  factor = Math.min(Math.max(next, 0.01), 100);
};

/** The answer of the request, or the error or time-out it ended with. Never fails. */
export function raceTimeout<T>(request: Promise<T>, timeout = 0): Promise<T | unknown> {
  const outcome: Promise<unknown> = request.catch((error) => error);
  if (!(timeout > 0)) return outcome;
  return new Promise((resolve) => {
    const armedWith = factor;
    const startedAt = Date.now();
    const onTimer = () => {
      const elapsed = Date.now() - startedAt;
      // A clock that was set back says nothing about the pace of the timers.
      const isOnPace = elapsed <= 0 || (elapsed >= 0.5 * timeout && elapsed <= 1.2 * timeout);
      if (isOnPace) resolve(timeoutRecord);
      else correctFactor((armedWith * timeout) / elapsed);
    };
    const timer = setTimeout(onTimer, Math.min(timeout * armedWith, LONGEST_TIMER));
    void outcome.then((result) => {
      clearTimeout(timer);
      resolve(result);
    });
  });
}

export function resetForTest() {
  factor = 1;
}
