/** The browser sends six requests to a server at a time; these leave some of them to the screens. */
const MOST_AT_ONCE = 4;

/** An upload of which nothing is heard for so long has failed, or it would hold its place for good. */
export const uploadLimits = { silence: 180_000 };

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

let taken = 0;
const waiting: Array<() => void> = [];

function leave() {
  const next = waiting.shift();
  if (next) next();
  else taken -= 1;
}

/**
 * Answers when an upload may begin, with what gives its place to the next. An inspection starts thousands at once:
 * open together, they would stop the page, and the browser would refuse most of them.
 */
export async function takeUploadPlace(): Promise<() => void> {
  if (taken < MOST_AT_ONCE) taken += 1;
  else await new Promise<void>((begin) => waiting.push(begin));
  return leave;
}
