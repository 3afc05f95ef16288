import type { AddressInfo } from 'node:net';
import { createAdaptorServer, getRequestListener, type HttpBindings } from '@hono/node-server';
import type { Plugin } from 'vite';

/** Name of the message that carries a route which no feature answers to the pages that are open. */
const MISSING = 'stand-in:missing-route';
const tellMissing = `import { createHotContext } from '/@vite/client';
createHotContext('/stand-in').on('${MISSING}', ({ root, route }) => {
  const settings = document.getElementById('settings')?.textContent ?? '{}';
  // On a desktop the app runs in the frame, which hears it, too.
  if (root !== JSON.parse(settings).root || document.querySelector('.desk')) return;
  console.error('The stand-in has no route ' + route + ': see server/*/routes.ts');
});`;

/** Lets the development server and the test server answer the app's calls from the stand-in. */
export function standIn(): Plugin {
  return {
    name: 'stand-in',
    configureServer(server) {
      const load = (file: string) => server.ssrLoadModule(`/server/${file}.ts`);
      const listener = getRequestListener(async (request, bindings) => {
        const reply: Response = await (await load('app')).app.fetch(request, bindings);
        const route = reply.headers.get('x-missing-route');
        if (route) {
          const [root] = new URL(request.url).pathname.split('/to/');
          server.ws.send(MISSING, { root, route: decodeURIComponent(route) });
        }
        return reply;
      });
      server.middlewares.use((request, response, next) => {
        if (/^(\/@[\w-]+)?\/(to|control)\//.test(request.url ?? '')) void listener(request, response);
        else next();
      });

      const second = createAdaptorServer({
        fetch: async (request: Request, bindings: unknown) =>
          (await load('web/gateway')).webGateway.fetch(request, bindings as HttpBindings),
      });
      server.httpServer?.once('listening', () => {
        process.env.FIRST_PORT = String((server.httpServer!.address() as AddressInfo).port);
      });
      second.listen(0, '127.0.0.1', () => {
        process.env.SECOND_PORT = String((second.address() as AddressInfo).port);
      });
      server.httpServer?.once('close', () => second.close());
      second.unref();
    },
    async transformIndexHtml(html, { server, originalUrl, path }) {
      if (!server) return html;
      const { withSettings } = await server.ssrLoadModule('/server/page.ts');
      const origin = server.resolvedUrls?.local[0] ?? 'http://localhost';
      const address = new URL(originalUrl ?? path, origin);
      const [root] = /^\/@[\w-]+(?=\/)/.exec(address.pathname) ?? [];
      return {
        html: withSettings(html, address.href, root),
        tags: [{ tag: 'script', attrs: { type: 'module' }, children: tellMissing }],
      };
    },
  };
}
