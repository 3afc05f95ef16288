import { publicSignInKey } from './account/signInKey';
import { serverSettings } from './settings';

/** Port of the second origin, which web pages are framed from. The process that listens sets it. */
export const secondOrigin = { port: 0 };

/** What the page reads from its `settings` element. */
export function pageSettings(pageAddress: string, root = '') {
  const { protocol, hostname, origin } = new URL(pageAddress);
  return {
    root,
    webOrigin:
      serverSettings.webOrigin ??
      (secondOrigin.port ? `${protocol}//${hostname}:${secondOrigin.port}` : origin),
    environment: serverSettings.environment ?? 'PROD',
    rsaLoginKey: serverSettings.rsaLoginKey ?? publicSignInKey,
    constants: serverSettings.constants ?? {},
  };
}

/** The page with its settings in place. */
export function withSettings(html: string, pageAddress: string, root = '') {
  const text = JSON.stringify(pageSettings(pageAddress, root)).replace(/</g, '\\u003c');
  return html.replace('<head>', `<head>\n    <script id="settings" type="application/json">${text}</script>`);
}
