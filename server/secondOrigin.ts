import type { HttpBindings } from '@hono/node-server';

interface WebGateway {
  fetch(request: Request, bindings: HttpBindings): Response | Promise<Response>;
}

const found = import.meta.glob<{ webGateway: WebGateway }>('./web/gateway.ts', { eager: true });

/** Answers on the second origin, which web pages are framed from. */
export const webGateway = Object.values(found)[0]?.webGateway;
