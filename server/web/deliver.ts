import { isUtf8 } from 'node:buffer';
import { foldersOf } from '@app/services/tools/foldersOf';
import { bridgeScript, type PageOptions } from '@phone/business/webView/pageBridge';

/** What shows the page: the app's origin, and the folder that the page lies in. */
type Frame = Pick<PageOptions, 'app' | 'folder'>;

/** Headers that would keep the app from framing the page, or the browser from asking for it anew. */
const dropped = [
  'content-security-policy',
  'x-frame-options',
  'content-disposition',
  // Files that a page names from the root of its host are found by it.
  'referrer-policy',
  'content-length',
  'etag',
  'last-modified',
];

function asPage(html: string, encoding: BufferEncoding, frame: Frame, headers: Headers, status = 200) {
  for (const name of dropped) headers.delete(name);
  headers.set('cache-control', 'no-store');
  // Pages of the group frame others of it.
  headers.set('content-security-policy', `frame-ancestors 'self' ${frame.app}`);
  return new Response(Buffer.from(html, encoding), { status, headers });
}

const newHeaders = () => new Headers({ 'content-type': 'text/html; charset=utf-8' });

function withBridge(html: string, frame: Frame, more?: Pick<PageOptions, 'failure' | 'leadsTo'>) {
  const script = bridgeScript({ ...frame, ...more });
  const start = /^\s*<!doctype[^>]*>/i.exec(html)?.[0] ?? '';
  return start + script + html.slice(start.length);
}

/** Of a text that does not name it: what is not in UTF-8 comes from a Chinese Windows. */
const encodingOf = (bytes: Buffer) => (isUtf8(bytes) ? 'utf-8' : 'gbk');

/** Begins texts that Windows writes in UTF-8, whatever else they say. */
const mark = /^\xEF\xBB\xBF/;

/** The bridge moves what a page says of its encoding beyond where a browser looks for it. */
function charsetOf(bytes: Buffer, html: string, type: string) {
  const [, charset] =
    /charset=["']?([\w-]+)/i.exec(type) ?? /<meta[^<>]+charset=["']?([\w-]+)/i.exec(html) ?? [];
  return (!mark.test(html) && charset) || encodingOf(bytes);
}

const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** Where hosts deliver files that people have uploaded. */
const fileServices =
  /\b(file(down)?service|getfilestream|houseacceptance\b.*\bfile|yunpan\b.*\bapi|custom-interfaces)\b/i;

/** Whether a reply is such a file: other hosts say what it is called. */
export const isUpload = ({ headers }: Response, { pathname }: URL) =>
  headers.has('content-disposition') || fileServices.test(foldersOf(pathname).join('/'));

/**
 * A page among them may be anybody's: it gets no origin, so that it reaches nothing of the group's web apps. The base is
 * for links within it.
 */
const withoutOrigin = (html: string) =>
  `<!doctype html><iframe sandbox="allow-scripts allow-forms allow-modals allow-popups allow-downloads"
    style="position:fixed;width:100%;height:100%;inset:0;border:0" srcdoc="${escaped(`<base href="about:srcdoc">${html}`)}"></iframe>`;

async function textOf(reply: Response) {
  const bytes = Buffer.from(await reply.arrayBuffer());
  return new TextDecoder(encodingOf(bytes)).decode(bytes);
}

/** A browser shows a picture or a text by itself, but tells nobody; and it would save everything else. */
async function pageAround(reply: Response, { pathname, search }: URL) {
  const type = reply.headers.get('content-type') ?? '';
  const address = escaped(pathname + search);
  const content = type.startsWith('image/')
    ? `<img src="${address}" style="max-width:100%">`
    : /^text\/|json/.test(type)
      ? `<pre style="white-space:pre-wrap;overflow-wrap:anywhere">${escaped(await textOf(reply))}</pre>`
      : `<p style="margin-top:40vh;text-align:center"><a href="${address}" download>下载文件</a></p>`;
  const viewport = '<meta name="viewport" content="width=device-width">';
  return `<!doctype html><head>${viewport}</head><body style="margin:0;font:16px system-ui">${content}</body>`;
}

/** The app opens strangers itself: their pages would not greet it. */
function sendOn(reply: Response, url: URL, frame: Frame) {
  const target = reply.headers.get('location');
  const leadsTo = target && URL.canParse(target, url) ? new URL(target, url) : url;
  if (leadsTo.origin === url.origin) return new Response(null, reply);
  // No browser follows a host there: it would run beside the pages of the group.
  if (leadsTo.protocol === 'javascript:') return failurePage(502, frame);
  const headers = new Headers(reply.headers);
  headers.delete('location');
  headers.set('content-type', 'text/html; charset=utf-8');
  const page = withBridge('<!doctype html>', frame, { leadsTo: leadsTo.href });
  return asPage(page, 'utf8', frame, headers);
}

/** The document for a frame, with the bridge in it. */
export async function deliverPage(reply: Response, url: URL, frame: Frame): Promise<Response> {
  if (reply.status >= 300 && reply.status < 400) return sendOn(reply, url, frame);
  const type = reply.headers.get('content-type') ?? '';
  if (!type.includes('text/html'))
    return asPage(withBridge(await pageAround(reply, url), frame), 'utf8', frame, newHeaders());
  // Byte for byte: the page may be in any encoding.
  const bytes = Buffer.from(await reply.arrayBuffer());
  const html = bytes.toString('latin1');
  const headers = new Headers(reply.headers);
  headers.set('content-type', `text/html; charset=${charsetOf(bytes, html, type)}`);
  const text = html.replace(mark, '');
  const page = isUpload(reply, url) ? withoutOrigin(text) : text;
  return asPage(withBridge(page, frame), 'latin1', frame, headers, reply.status);
}

/** In place of a page that the host did not give. */
export function failurePage(status: number, frame: Frame): Response {
  const failure = { code: 'ServerError', description: `HTTP ${status}` };
  return asPage(withBridge('<!doctype html>', frame, { failure }), 'utf8', frame, newHeaders(), status);
}
