/** What a service worker has beside the things of a page. */
interface Worker {
  addEventListener(name: 'install' | 'activate', handler: (event: LifeEvent) => void): void;
  addEventListener(name: 'fetch', handler: (event: RequestEvent) => void): void;
  skipWaiting(): Promise<void>;
  clients: { claim(): Promise<void> };
  registration: ServiceWorkerRegistration;
}
interface LifeEvent extends Event {
  waitUntil(task: Promise<unknown>): void;
}
interface RequestEvent extends LifeEvent {
  request: Request;
  preloadResponse: Promise<Response | undefined>;
  respondWith(answer: Promise<Response>): void;
}

/** Of the build that this worker belongs to: its name, its page without settings, and its files. */
declare const BUILD: string;
declare const PAGE: string;
declare const FILES: string;
/** Folder of the build's pictures, which also lie under `/images`. */
declare const PICTURES: string;

const worker = globalThis as unknown as Worker;

/** The page of each address as its server delivered it last. */
const PAGES = 'pages';
const AT_ONCE = 3;
/** A new version comes while its first start still fetches what is on screen. */
const START = 5000;
/** A line that answers no sooner is taken for none. */
const PATIENCE = 4000;

const rest = (time: number) => new Promise<undefined>((over) => setTimeout(over, time));

/** A file's name changes with its content: what is there from an earlier build or try is not fetched again. */
async function install() {
  if (worker.registration.active) await rest(START);
  const build = await caches.open(BUILD);
  const files = FILES.split('\n');
  const fetchOthers = async () => {
    for (let file = files.pop(); file; file = files.pop()) {
      const reply = (await caches.match(file)) ?? (await fetch(file, { priority: 'low' }));
      if (!reply.ok) throw new Error(`${file} is no longer there`);
      await build.put(file, reply);
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, fetchOthers));
  await worker.skipWaiting();
}

/**
 * The browser asks for a page while the worker is still being started. In Firefox the page has failed when that has,
 * whatever the worker answers.
 */
const preloading = /\bFirefox\//.test(navigator.userAgent) ? 'disable' : 'enable';

/** Pages of the build before may still be open. */
async function activate() {
  await worker.registration.navigationPreload?.[preloading]();
  await worker.clients.claim();
  const others = (await caches.keys()).filter((name) => name !== PAGES && name !== BUILD);
  await Promise.all(others.slice(0, -1).map((name) => caches.delete(name)));
}

/** Players ask for a part of a file, and Safari's plays no other answer. */
async function partOf(reply: Response, range: string) {
  const content = await reply.blob();
  const [, from = '0', to] = /(\d+)-(\d*)/.exec(range) ?? [];
  const end = to ? Number(to) + 1 : content.size;
  return new Response(content.slice(Number(from), end), {
    status: 206,
    headers: {
      'content-type': reply.headers.get('content-type') ?? '',
      'content-range': `bytes ${from}-${end - 1}/${content.size}`,
    },
  });
}

async function fileOf(request: Request) {
  const reply = await caches.match(request.url, { ignoreVary: true });
  const range = request.headers.get('range');
  return reply && range ? partOf(reply, range) : (reply ?? fetch(request));
}

/** Where the server sends a picture of the app, the one of this build stands in when it cannot be reached. */
const pictureOf = (request: Request, path: string) =>
  fetch(request).catch(async (error) => {
    const reply = await caches.match(PICTURES + path);
    if (!reply) throw error;
    return reply;
  });

const settingsIn = (page: string) => /<script id="settings".*?<\/script>/s.exec(page)?.[0];

/** What a hotel's network answers in the server's place is no page of the app. */
async function keepPage(root: string, reply: Response) {
  const page = await reply.text();
  if (settingsIn(page)) await (await caches.open(PAGES)).put(root, new Response(page, reply));
}

/** This build's page with the settings that its server named last. */
async function keptPage(root: string) {
  const kept = await (await caches.open(PAGES)).match(root);
  const settings = kept && settingsIn(await kept.text());
  return (
    settings &&
    new Response(
      PAGE.replace('</head>', () => `${settings}</head>`),
      kept,
    )
  );
}

/** The server's own page comes first: it has the newest settings, and may be of a newer build. */
async function pageOf(event: RequestEvent, root: string) {
  const asked = event.preloadResponse.then((reply) => reply ?? fetch(event.request));
  const reply = await Promise.race([asked.catch(() => undefined), rest(PATIENCE)]);
  if (!reply || reply.status >= 500) return (await keptPage(root)) || asked;
  if (reply.ok) event.waitUntil(keepPage(root, reply.clone()));
  return reply;
}

worker.addEventListener('install', (event) => event.waitUntil(install()));
worker.addEventListener('activate', (event) => event.waitUntil(activate()));
worker.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (origin !== location.origin || request.method !== 'GET') return;
  const [, root] = /^((?:\/@[\w-]+)?\/)(?:index\.html)?$/.exec(pathname) ?? [];
  const [, folder, path] = /^\/(assets|images)\/(.+)/.exec(pathname) ?? [];
  if (folder === 'assets') event.respondWith(fileOf(request));
  else if (folder) event.respondWith(pictureOf(request, path));
  else if (root && request.mode === 'navigate') event.respondWith(pageOf(event, root));
});
