export interface Deferred {
  cancel(): void;
}

/** An interaction that never reports its end holds nobody back longer than this. */
const LONGEST = 1000;

let running = 0;
const waiting = new Set<() => void>();

function wake() {
  if (running) return;
  for (const task of [...waiting]) setTimeout(task, 0);
  waiting.clear();
}

/** Marks the start of a transition or drag; call the answer at its end. */
export function startInteraction(): () => void {
  running += 1;
  const end = () => {
    clearTimeout(limit);
    if (ended) return;
    ended = true;
    running -= 1;
    wake();
  };
  let ended = false;
  const limit = setTimeout(end, LONGEST);
  return end;
}

/** Runs the task when transitions and drags are over: always later, never at once. */
export function afterInteractions(task: () => void): Deferred {
  let cancelled = false;
  const run = () => {
    if (cancelled) return;
    if (running) waiting.add(run);
    else task();
  };
  setTimeout(run, 0);
  return {
    cancel() {
      cancelled = true;
      waiting.delete(run);
    },
  };
}
