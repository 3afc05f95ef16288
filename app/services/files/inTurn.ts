const turns = new Map<string, Promise<unknown>>();

/** Runs the work on one thing after what was begun on it before, whether that succeeded or not. */
export function inTurn<T>(thing: string, work: () => Promise<T>): Promise<T> {
  const turn = (turns.get(thing) ?? Promise.resolve()).then(work, work);
  const ended = () => {
    if (turns.get(thing) === turn) turns.delete(thing);
  };
  turns.set(thing, turn);
  turn.then(ended, ended);
  return turn;
}
