import { hostPaths } from '../config/environments';
import { readSettings, setting } from '../config/settings';

/** A page of one of the group's hosts: the host's key, and the path there with query and fragment. */
export interface HostPage {
  hostKey: string;
  rest: string;
}

function parse(address: string): URL | undefined {
  try {
    const url = new URL(address);
    return /^https?:$/.test(url.protocol) ? url : undefined;
  } catch {
    return undefined;
  }
}

/** The group's hosts are reached through the app's own origin, and their web pages through the second one. */
export function hostPageOf(address: string): HostPage | undefined {
  const url = parse(address);
  const { root, webOrigin } = readSettings();
  if (!url || ![location.origin, webOrigin].includes(url.origin)) return undefined;
  const beginning = `${root}/to/`;
  if (!url.pathname.startsWith(beginning)) return undefined;
  const [hostKey] = url.pathname.slice(beginning.length).split('/');
  if (!Object.hasOwn(hostPaths, hostKey)) return undefined;
  const path = url.pathname.slice(beginning.length + hostKey.length);
  return { hostKey, rest: path + url.search + url.hash };
}

/** Origins outside the group that share its sign-in, joined by commas: the deployment's constant `sessionPartners`. */
export const isPartner = (address: string) =>
  setting('sessionPartners', '')
    .split(',')
    .some((partner) => partner.trim() === parse(address)?.origin);

/** Whether a web page may be given the user's tokens, cookies or password. No other host ever gets them. */
export const mayReceiveSession = (address: string) => hostPageOf(address) !== undefined || isPartner(address);
