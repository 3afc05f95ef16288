import { publicSignInKey } from './account/signInKey';
import { hasRealServers, serverSettings } from './settings';

/** Origin of the app, which alone frames the pages of the second one. Whoever listens on both sets their ports. */
export function appOrigin(webAddress: string) {
  const { protocol, hostname } = new URL(webAddress);
  return serverSettings.appOrigin ?? new URL(`${protocol}//${hostname}:${process.env.FIRST_PORT}`).origin;
}

/** What the page reads from its `settings` element. */
export function pageSettings(pageAddress: string, root = '') {
  const { protocol, hostname, origin } = new URL(pageAddress);
  const port = process.env.SECOND_PORT;
  return {
    root,
    webOrigin: serverSettings.webOrigin ?? (port ? `${protocol}//${hostname}:${port}` : origin),
    environment: serverSettings.environment,
    rsaLoginKey: serverSettings.rsaLoginKey ?? publicSignInKey,
    constants: serverSettings.constants ?? {},
    hosts: serverSettings.hosts,
    hasRealServers,
  };
}

/** The page with its settings in place. */
export function withSettings(html: string, pageAddress: string, root = '') {
  const text = JSON.stringify(pageSettings(pageAddress, root)).replace(/</g, '\\u003c');
  const element = `<script id="settings" type="application/json">${text}</script>`;
  // As a text it would be read for patterns such as "$&".
  return html.replace('</head>', () => `${element}\n  </head>`);
}
