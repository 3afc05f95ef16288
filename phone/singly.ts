import { Cancelled } from './switch';

const SECOND_TAP_MS = 1000;

/** For pages that take a moment to open: a second tap in that time opens no other one, and rejects. */
export function singly<Args extends unknown[], Result>(open: (...args: Args) => Promise<Result>) {
  let begun = 0;
  return async (...args: Args): Promise<Result> => {
    if (Date.now() - begun < SECOND_TAP_MS) throw new Cancelled('已取消');
    begun = Date.now();
    try {
      return await open(...args);
    } finally {
      begun = 0;
    }
  };
}
