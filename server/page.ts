import { publicSignInKey } from './account/signInKey';
import { serverSettings } from './settings';

/** What the page reads from its `settings` element. Whoever listens on the second origin sets SECOND_PORT. */
export function pageSettings(pageAddress: string, root = '') {
  const { protocol, hostname, origin } = new URL(pageAddress);
  const port = process.env.SECOND_PORT;
  return {
    root,
    webOrigin: serverSettings.webOrigin ?? (port ? `${protocol}//${hostname}:${port}` : origin),
    environment: serverSettings.environment ?? 'PROD',
    rsaLoginKey: serverSettings.rsaLoginKey ?? publicSignInKey,
    constants: serverSettings.constants ?? {},
    hosts: serverSettings.hosts,
  };
}

/** The page with its settings in place. */
export function withSettings(html: string, pageAddress: string, root = '') {
  const text = JSON.stringify(pageSettings(pageAddress, root)).replace(/</g, '\\u003c');
  return html.replace('</head>', `<script id="settings" type="application/json">${text}</script>\n  </head>`);
}
