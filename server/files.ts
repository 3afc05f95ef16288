import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';

const types: Record<string, string> = {
  css: 'text/css; charset=utf-8',
  gif: 'image/gif',
  html: 'text/html; charset=utf-8',
  jpg: 'image/jpeg',
  js: 'text/javascript; charset=utf-8',
  json: 'application/json; charset=utf-8',
  mp3: 'audio/mpeg',
  png: 'image/png',
  svg: 'image/svg+xml',
  wasm: 'application/wasm',
  webmanifest: 'application/manifest+json; charset=utf-8',
  webp: 'image/webp',
  woff2: 'font/woff2',
};

/** What the browser says that it takes, and how the name of that copy ends. */
const smallerCopies = [
  ['br', '.br'],
  ['gzip', '.gz'],
];

/** How long a browser keeps the files of a folder; it asks again for all others each time. */
const keeping = [
  // Their names hold a digest of the content.
  ['/assets/', 'public, max-age=31536000, immutable'],
  // A screen shows dozens of them: an old one may be seen once more, while the browser looks for a new one.
  ['/images/', 'public, max-age=3600, stale-while-revalidate=2592000'],
];

/** Paths of the files in a folder, as browsers ask for them, and where they lie. */
function filesIn(folder: string) {
  const files = new Map<string, string>();
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    const file = `${entry.parentPath}/${entry.name}`;
    if (entry.isFile()) files.set(encodeURI(file.slice(folder.length)), file);
  }
  return files;
}

/** Old pages ask again and again for files that are gone: the folder is not read for each of them. */
const LOOK_AGAIN = 1000;

/** Delivers the files of a folder, in the smaller copy that the browser takes. No other path is ever read. */
export function fileServer(folder: string) {
  let known = filesIn(folder);
  let readAt = Date.now();
  /** The next version can be built while the server runs: its page must not ask for its files in vain. */
  function find(path: string) {
    const isThere = () => existsSync(known.get(path) ?? '');
    if (!isThere() && Date.now() - readAt > LOOK_AGAIN) {
      known = filesIn(folder);
      readAt = Date.now();
    }
    return isThere() ? known.get(path) : undefined;
  }

  return (request: Request, path: string): Response | undefined => {
    const file = find(path);
    if (!file) return undefined;
    const accepted = request.headers.get('accept-encoding') ?? '';
    const [encoding, ending = ''] =
      smallerCopies.find(([name, ending]) => accepted.includes(name) && existsSync(file + ending)) ?? [];
    const content = readFileSync(file + ending);
    const etag = `"${createHash('sha1').update(content).digest('base64url')}"`;
    const headers: Record<string, string> = {
      'content-type': types[path.split('.').at(-1)!] ?? 'application/octet-stream',
      'cache-control': keeping.find(([folder]) => path.startsWith(folder))?.[1] ?? 'no-cache',
      vary: 'accept-encoding',
      etag,
    };
    if (encoding) headers['content-encoding'] = encoding;
    if (request.headers.get('if-none-match') === etag) return new Response(null, { status: 304, headers });
    return new Response(content, { headers });
  };
}
