import type { Feature, RouteHandler } from './types';

interface Route {
  hostKey: string;
  method: string;
  path: string;
  handler: RouteHandler;
}

const routes: Route[] = [];
const normal = (path: string) => path.replace(/\/+/g, '/').replace(/^\//, '').toLowerCase();

const features = import.meta.glob<{ default: Feature }>('./*/routes.ts', { eager: true });
for (const feature of Object.values(features)) {
  feature.default({
    on(hostKey, route, handler) {
      const [method, path] = route.split(' ');
      routes.push({ hostKey, method, path: normal(path), handler });
    },
  });
}

/** The route with the longest path that ends the asked one; slashes and case do not matter. */
export function findHandler(method: string, hostKey: string, path: string) {
  const asked = `/${normal(path)}`;
  const best = routes
    .filter((r) => r.hostKey === hostKey && r.method === method && asked.endsWith(`/${r.path}`))
    .sort((a, b) => b.path.length - a.path.length)[0];
  return { handler: best?.handler, path };
}
