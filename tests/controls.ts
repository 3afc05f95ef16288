import type { Fault } from '@server/faults';
import type { LogEntry } from '@server/types';
import type { WorldControls } from '@server/world';

/** The controls of a server state; `address` is its origin with its root. */
export function controlsAt(address: () => string) {
  async function control(method: string, name: string, body?: unknown) {
    const reply = await fetch(`${address()}/control/${name}`, { method, body: JSON.stringify(body) });
    if (!reply.ok) throw new Error(`${method} ${name}: ${reply.status}`);
    return reply.json();
  }
  const clearFaults = () => control('DELETE', 'fault');
  const setServer = (settings: Partial<WorldControls>) => control('POST', 'settings', settings);

  return {
    /** What the server received, oldest first; `path` picks the calls whose path ends so. */
    async serverLog(path = ''): Promise<LogEntry[]> {
      const log: LogEntry[] = await control('GET', 'log');
      return log.filter((entry) => entry.path.toLowerCase().endsWith(path.toLowerCase()));
    },
    clearServerLog: () => control('DELETE', 'log'),

    /** The next call of the route fails: `failNext('Employee/GetUserInfo', { status: 500 })`. */
    failNext: (path: string, fault: Omit<Fault, 'path'>) => control('POST', 'fault', { ...fault, path }),
    clearFaults,
    /** Lets the answer come that `isHeld` keeps back, once it was asked for. The page has it when this ends. */
    async letGo() {
      const end = Date.now() + 10_000;
      while (!(await control('GET', 'held')))
        if (Date.now() > end) throw new Error('Nothing was asked for whose answer is held back.');
      await clearFaults();
      // Answered after it.
      await control('GET', 'held');
    },

    setServer,
    /** Seconds that the access tokens of the next sign-ins and renewals last. */
    setTokenLife: (tokenLife: number) => setServer({ tokenLife }),
    /** The next call with the present access token is answered 401. */
    endAccessTokens: () => control('DELETE', 'accessTokens'),
    endRefreshTokens: () => control('DELETE', 'refreshTokens'),
  };
}
