import { host } from '../native/host';

let loading: Promise<typeof import('./calls')> | undefined;

/** One import for all that wait: those of several would not end in their order. */
function calls() {
  loading ??= import('./calls');
  loading.catch(() => {
    loading = undefined;
  });
  return loading;
}

let listens = false;

/** Answers the calls of running mini programs, from now on until the app ends. */
export function startHandle() {
  if (listens) return;
  listens = true;
  host.RNMpaas.addListener('tinyToRn', (event) => void calls().then(({ answerCall }) => answerCall(event)));
  host.RNMpaas.addListener(
    'tinyToRnChannel',
    (event) => void calls().then(({ hearChannel }) => hearChannel(event)),
  );
}
