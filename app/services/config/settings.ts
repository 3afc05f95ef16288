import type { Environment } from './environments';

export interface Settings {
  /** Path prefix of the servers that this page talks to. */
  root: string;
  /** Origin that web pages are framed from: the same host on another port. */
  webOrigin: string;
  environment: Environment;
  /** Real addresses by host key. */
  hosts?: Record<string, string>;
  /** Real servers stand behind the page: then nothing that they or a phone would know is made up. */
  hasRealServers?: boolean;
  /** Public key that the sign-in screen encrypts passwords with. */
  rsaLoginKey: string;
  /** What this deployment sets: app constants and the values that features ask for with `setting`. */
  constants: Record<string, unknown>;
}

const element = () => document.getElementById('settings');

let text: string | undefined;
let settings: Settings;

/** What the server that delivered the page says about itself, in the page's `settings` element. */
export function readSettings(): Settings {
  const written = element()?.textContent || '{}';
  if (written === text) return settings;
  text = written;
  const defaults = {
    root: '',
    webOrigin: location.origin,
    environment: 'PROD',
    rsaLoginKey: '',
    constants: {},
  };
  settings = { ...defaults, ...JSON.parse(written) };
  return settings;
}

/** For tests, before anything reads an address. */
export function writeSettings(changes: Partial<Settings>) {
  const holder = element() ?? document.head.appendChild(document.createElement('script'));
  holder.id = 'settings';
  holder.setAttribute('type', 'application/json');
  holder.textContent = JSON.stringify({ ...readSettings(), ...changes });
}

/** Address under which the page reaches a host of the address table. */
export const hostAddress = (hostKey: string) => `${location.origin}${readSettings().root}/to/${hostKey}`;

/** Whether anybody answers for a host: with real servers one without an address has nobody. */
export function isConnected(hostKey: string) {
  const { hasRealServers, hosts } = readSettings();
  return !hasRealServers || !!hosts?.[hostKey];
}

const baseOf = (address: string) => new URL(address).href.replace(/\/+$/, '');

/** Which of the hosts an address lies on, and where there. Where several share an origin, the longest one counts. */
export function placeOnHosts(address: URL, hosts: Record<string, string>) {
  const places = Object.entries(hosts).flatMap(([hostKey, host]) => {
    const base = baseOf(host);
    const rest = address.href.slice(base.length);
    return address.href.startsWith(base) && /^([/?#]|$)/.test(rest) ? [{ hostKey, rest }] : [];
  });
  return places.sort((one, other) => one.rest.length - other.rest.length)[0];
}

/** The same host's own address, for whoever is not on this page. */
export function publicAddress(hostKey: string) {
  const address = readSettings().hosts?.[hostKey];
  return address ? baseOf(address) : hostAddress(hostKey);
}

/** An address of a host as it is for whoever does not have the app. */
export const outside = (hostKey: string, address = '') =>
  address.replace(hostAddress(hostKey), publicAddress(hostKey));

/**
 * A text that a deployment may set, such as the id or key of an outside platform. The second one is of the company that
 * the stand-in makes up: with real servers what isn't set is empty.
 */
export function setting(name: string, madeUp = ''): string {
  const { constants, hasRealServers } = readSettings();
  return String(constants[name] ?? (hasRealServers ? '' : madeUp));
}
