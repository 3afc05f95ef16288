/** The browser sends six requests to a server at a time; these leave some of them to the screens. */
const MOST_AT_ONCE = 4;

export const uploadLimits = {
  /** An upload of which nothing is heard for so long has failed, or it would hold its place for good. */
  silence: 180_000,
  /** One that takes longer may be such a one. */
  slow: 10_000,
};

/** A browser's own limit is one for the whole transfer: each sign of progress moves it, until `over`. */
export function limitSilence(xhr: XMLHttpRequest, over: AbortSignal) {
  let began = 0;
  const goOn = () => {
    xhr.timeout = performance.now() - began + uploadLimits.silence;
  };
  const begin = () => {
    began = performance.now();
    goOn();
  };
  xhr.addEventListener('loadstart', begin, { signal: over });
  xhr.addEventListener('progress', goOn, { signal: over });
  xhr.upload.addEventListener('progress', goOn, { signal: over });
}

let open = 0;
let slow = 0;
const waiting: Array<(leave: () => void) => void> = [];

function begin(start: (leave: () => void) => void) {
  open += 1;
  let isSlow = false;
  const timer = setTimeout(() => {
    isSlow = true;
    slow += 1;
    beginNext();
  }, uploadLimits.slow);
  start(() => {
    clearTimeout(timer);
    open -= 1;
    if (isSlow) slow -= 1;
    beginNext();
  });
}

/** Where some get no answer, as after a change of the network, one more keeps the others going. */
function beginNext() {
  while (waiting.length && open < MOST_AT_ONCE + Math.min(slow, 1)) begin(waiting.shift()!);
}

/**
 * Answers when an upload may begin, with what gives its place to the next. An inspection starts thousands at once:
 * open together, they would stop the page, and the browser would refuse most of them.
 */
export const takeUploadPlace = () =>
  new Promise<() => void>((start) => {
    waiting.push(start);
    beginNext();
  });
