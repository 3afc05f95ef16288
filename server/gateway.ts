import { serverSettings } from './settings';

/** Headers that belong to one connection or to the page's own origin. */
const keptBack =
  /^(host|connection|keep-alive|transfer-encoding|content-length|accept-encoding|cookie|origin|referer|sec-.*|x-host-user-agent|x-forwarded-.*)$/;
const notPassedOn = /^(connection|keep-alive|transfer-encoding|content-length|content-encoding|set-cookie)$/;

/** The origin that the settings give for a host, or undefined when the stand-in answers for it. */
export function realAddress(hostKey: string): string | undefined {
  const address = serverSettings.hosts[hostKey];
  return address && new URL(address).origin;
}

/** Hands a call to a host of the settings. `target` is the path with its query, as the app wrote it. */
export async function forward(request: Request, origin: string, target: string): Promise<Response> {
  const headers = new Headers();
  for (const [name, value] of request.headers) if (!keptBack.test(name)) headers.set(name, value);
  const agent = request.headers.get('x-host-user-agent');
  if (agent) headers.set('user-agent', agent);
  const hasBody = request.method !== 'GET' && request.method !== 'HEAD';
  let reply: Response;
  try {
    reply = await fetch(`${origin}/${target.replace(/^\/+/, '')}`, {
      method: request.method,
      headers,
      body: hasBody ? request.body : undefined,
      // A redirect could lead to a host that the settings do not name.
      redirect: 'manual',
      duplex: 'half',
    } as RequestInit);
  } catch {
    return Response.json({ message: 'The server cannot be reached.' }, { status: 502 });
  }
  const passedOn = new Headers();
  for (const [name, value] of reply.headers) if (!notPassedOn.test(name)) passedOn.set(name, value);
  return new Response(reply.body, { status: reply.status, headers: passedOn });
}
