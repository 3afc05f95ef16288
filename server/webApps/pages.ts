import { type Call, Reply } from '../types';
import riverside from './riverside.jpg?inline';
import site from './site.jpg?inline';

const texts = import.meta.glob<string>('./pages/*', { query: '?raw', import: 'default', eager: true });
const part = (name: string) => texts[`./pages/${name}`] ?? '';

export const escaped = (text: unknown) =>
  String(text ?? '').replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * A page of a web app: `pages/<name>.html` with the fields of `data` in place of {{field}}, and `<name>.js`, which
 * finds them in `page`.
 */
export const webPage = (name: string, data?: Record<string, unknown>, status?: number) =>
  pageOf(part(`${name}.html`), part(`${name}.js`), data, status);

/** The same for an app that keeps its pages in a folder of its own. */
export function pageOf(
  body: string,
  script: string,
  data: Record<string, unknown> = {},
  status = 200,
): Reply {
  const html = body.replace(/\{\{(\w+)\}\}/g, (_, field) => escaped(data[field]));
  const values = JSON.stringify(data).replace(/</g, '\\u003c');
  const page = `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>${part('kit.css')}</style>
</head>
<body>
${html}
<script>{
const page = ${values};
${part('kit.js')}
${script}
}</script>
</body>
</html>`;
  return new Reply(status, page, { 'content-type': 'text/html; charset=utf-8' });
}

export const picture = () => new Reply(200, part('picture.svg'), { 'content-type': 'image/svg+xml' });

/** Photos, as data addresses: the stand-in is one bundle. */
const photos: Record<string, string> = { riverside, site };

export const photo = (name: string) =>
  new Reply(200, Buffer.from(photos[name].split(',')[1], 'base64'), { 'content-type': 'image/jpeg' });

/** Origin of the app that shows the page. Pages themselves live on another one. */
export function appOrigin({ headers, origin }: Call) {
  return URL.canParse(headers.referer ?? '') ? new URL(headers.referer!).origin : origin;
}
