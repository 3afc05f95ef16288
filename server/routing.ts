import { behindOwnPath, tidyPath } from './hosts';
import type { Feature, RouteHandler, Routes } from './types';

export interface Route {
  handler: RouteHandler;
  /** Answers without a sign-in, too. */
  open: boolean;
}

const exact = new Map<string, Route>();
const beginnings = new Map<string, Route>();

const keyOf = (hostKey: string, method: string, path: string) =>
  `${hostKey} ${method} ${tidyPath(path).toLowerCase()}`;

function add(hostKey: string, route: string, handler: RouteHandler, open: boolean) {
  const [method, path = ''] = route.split(' ');
  const table = path.endsWith('*') ? beginnings : exact;
  const key = keyOf(hostKey, method, path.replace(/\*$/, ''));
  if (table.has(key)) console.warn(`Two features answer ${key}; the later one wins.`);
  table.set(key, { handler, open });
}

const routes: Routes = {
  on: (hostKey, route, handler) => add(hostKey, route, handler, false),
  open: (hostKey, route, handler) => add(hostKey, route, handler, true),
};
const features = import.meta.glob<{ default: Feature }>('./*/routes.ts', { eager: true });
for (const feature of Object.values(features)) feature.default(routes);

/** The route of a call, and its path behind the host's own path. */
export function findRoute(method: string, hostKey: string, asked: string) {
  const path = behindOwnPath(hostKey, asked);
  if (path === undefined) return { path: tidyPath(asked), route: undefined };
  const key = keyOf(hostKey, method, path);
  const longest = [...beginnings.keys()]
    .filter((beginning) => key.startsWith(beginning))
    .sort((a, b) => b.length - a.length)[0];
  return { path, route: exact.get(key) ?? beginnings.get(longest) };
}
