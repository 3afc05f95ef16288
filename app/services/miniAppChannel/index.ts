import { host } from '../native/host';

const calls = () => import('./calls');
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
