import { hostPaths } from '../config/environments';
import { hostAddress, placeOnHosts, readSettings, setting } from '../config/settings';

/** A web page on one of the hosts: the host's key, and the path there with query and fragment. */
interface HostPage {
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

/** The host of a page, told by its real address or by the one under which the app reaches it. */
export function hostPageOf(address: string): HostPage | undefined {
  const url = parse(address);
  if (!url) return undefined;
  const { root, webOrigin, hosts = {} } = readSettings();
  const afterOrigin = url.href.slice(url.origin.length);
  if (![location.origin, webOrigin].includes(url.origin)) return placeOnHosts(url, hosts);
  const beginning = `${root}/to/`;
  if (!afterOrigin.startsWith(beginning)) return undefined;
  const [hostKey] = afterOrigin.slice(beginning.length).split(/[/?#]/);
  return hostKey ? { hostKey, rest: afterOrigin.slice(beginning.length + hostKey.length) } : undefined;
}

/** Not a host: there the app's own server signs its user on at partners, who know the group by keys. */
export const SIGN_ON = 'SignOn';
type Partner = 'networkDisk' | 'oldDisk' | 'travel' | 'businessSchool';
export const signOnAddress = (partner: Partner) => `${hostAddress(SIGN_ON)}/${partner}`;

/** In the address table, but another company's. */
const outsiders = ['BusinessShare'];

const isOwnHost = (hostKey: string) =>
  hostKey === SIGN_ON || (Object.hasOwn(hostPaths, hostKey) && !outsiders.includes(hostKey));

/** Whether a deployment names a host among its partners: by their keys, joined by commas. */
export const isPartner = (hostKey: string, partners: string) => partners.split(/[\s,]+/).includes(hostKey);

/** The group's own hosts, and the partners of a deployment. */
export const mayHostReceiveSession = (hostKey: string, partners = setting('sessionPartners')) =>
  isOwnHost(hostKey) || isPartner(hostKey, partners);

/** Whether a web page may be given the user's tokens and cookies. No other host ever gets them. */
export function mayReceiveSession(address: string, partners?: string): boolean {
  const page = hostPageOf(address);
  return page !== undefined && mayHostReceiveSession(page.hostKey, partners);
}

/** Whoever has the password can sign in with it, encrypted as it is: that is for no partner. */
export const mayReceivePassword = (address: string) => mayReceiveSession(address, '');
