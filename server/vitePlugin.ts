import { getRequestListener } from '@hono/node-server';
import type { Plugin } from 'vite';

/** Lets the development server and the test server answer the app's calls from the stand-in. */
export function standIn(): Plugin {
  return {
    name: 'stand-in',
    configureServer(server) {
      const listener = getRequestListener(async (request, bindings) => {
        const { app } = await server.ssrLoadModule('/server/app.ts');
        return app.fetch(request, bindings);
      });
      server.middlewares.use((request, response, next) => {
        if (/^(\/@[\w-]+)?\/(to|control)\//.test(request.url ?? '')) void listener(request, response);
        else next();
      });
    },
  };
}
