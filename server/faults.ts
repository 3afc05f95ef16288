import { tidyPath } from './hosts';
import { Reply, type World } from './types';

/** What goes wrong with the next calls of a route. */
export interface Fault {
  /** Path behind the host's own path; "*" is every call. */
  path: string;
  /** How many calls it strikes; 1 when absent. */
  times?: number;
  /** Milliseconds before the answer. With nothing else set, the true answer follows. */
  delay?: number;
  /** The answer waits until the faults are cleared: what a page does meanwhile can be tried without haste. */
  isHeld?: boolean;
  status?: number;
  /** Answered in place of the true one. */
  body?: unknown;
  /**
   * "cut" ends the connection, "lost" does the same after the server has done what was asked. "silent" never answers,
   * nor does "unanswered", which has done it. "page" is an HTML error page, "empty" an empty body.
   */
  kind?: 'cut' | 'lost' | 'silent' | 'unanswered' | 'page' | 'empty';
}

export const faultsOf = (world: World) => world.slice<Fault[]>('faults', () => []);
const heldOf = (world: World) => world.slice<Array<() => void>>('heldAnswers', () => []);

export const holdAnswer = (world: World) => new Promise<void>((letGo) => heldOf(world).push(letGo));

export const countHeld = (world: World) => heldOf(world).length;

export function clearFaults(world: World) {
  faultsOf(world).length = 0;
  for (const letGo of heldOf(world).splice(0)) letGo();
}

export function takeFault(world: World, path: string): Fault | undefined {
  const faults = faultsOf(world);
  const asked = tidyPath(path).toLowerCase();
  const fault = faults.find((each) => each.path === '*' || tidyPath(each.path).toLowerCase() === asked);
  if (!fault) return undefined;
  fault.times = (fault.times ?? 1) - 1;
  if (fault.times <= 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}

/** The answer of a fault, or undefined when the call goes on to its route. */
export function replyOfFault({ kind, status, body }: Fault): Reply | undefined {
  if (kind === 'page')
    return new Reply(status ?? 200, '<!doctype html><title>502 Bad Gateway</title><h1>502 Bad Gateway</h1>', {
      'content-type': 'text/html',
    });
  if (kind === 'empty') return new Reply(status ?? 200, '');
  if (body !== undefined) return new Reply(status ?? 200, body);
  return status === undefined ? undefined : new Reply(status, { state: false, message: `error ${status}` });
}
