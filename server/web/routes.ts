import { type Feature, Reply } from '../types';

/** Sample pages of web apps: `pages/<host key>/<path behind the host's own path>`. */
const pages = import.meta.glob<string>('./pages/**/*.html', {
  eager: true,
  query: '?raw',
  import: 'default',
});

const samplePages: Feature = (routes) => {
  for (const [file, html] of Object.entries(pages)) {
    const [, hostKey, path] = /^\.\/pages\/(\w+)\/(.+)$/.exec(file)!;
    routes.open(hostKey, `GET ${path}`, () => new Reply(200, html, { 'content-type': 'text/html' }));
  }
};
export default samplePages;
