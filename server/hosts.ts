import { type Environment, hostPaths, hostsOf } from '@app/services/config/environments';

/** The paths that a host's address ends in, in the environments that the app can be built for; longest first. */
const ownPaths = new Map(
  Object.entries(hostPaths).map(([hostKey, paths]) => {
    const texts: string[] = typeof paths === 'string' ? [paths] : Object.values(paths);
    return [hostKey, [...new Set(texts.map(tidyPath))].sort((a, b) => b.length - a.length)];
  }),
);

export function tidyPath(path: string) {
  return path.replace(/\/+/g, '/').replace(/^\/|\/$/g, '');
}

/** What follows the host's own path, or undefined when the path does not begin with it. */
export function behindOwnPath(hostKey: string, path: string): string | undefined {
  const tidy = tidyPath(path);
  for (const own of ownPaths.get(hostKey) ?? ['']) {
    if (own === '') return tidy;
    if (`${tidy}/`.toLowerCase().startsWith(`${own}/`.toLowerCase())) return tidy.slice(own.length + 1);
  }
  return undefined;
}

/**
 * Platforms beside the group's own servers, and services of other companies. No browser is registered for notifications,
 * so the push service is not missed.
 */
const otherHosts = ['Tracking', 'TextRecognition', 'PlaceSearch', 'PublicNews', 'TravelSite', 'TravelTicket'];
const unusedHosts = ['PushService', 'PlatformService'];

export const isHostKey = (name: string) =>
  Object.hasOwn(hostPaths, name) || [...otherHosts, ...unusedHosts].includes(name);

/** What they know the group by. */
const ownConstants: Record<string, string[]> = {
  School: ['schoolAppId', 'schoolOrganisation'],
  BusinessShare: ['businessSchoolKey'],
  ReportServer: ['processListReport', 'formReport'],
  NetworkDisk: ['networkDiskMarker'],
  OnlineDiskOld: ['oldDiskAccount', 'oldDiskPassword'],
  TravelTicket: ['travelAppKey'],
  TextRecognition: ['ocrClientId', 'ocrClientSecret'],
  PlaceSearch: ['mapServiceKey'],
};

export const missingConstants = (hosts: Record<string, string>, constants: Record<string, unknown> = {}) =>
  Object.entries(ownConstants).flatMap(([hostKey, names]) =>
    hosts[hostKey] ? names.filter((name) => !constants[name]) : [],
  );

const ownPathsIn = (environment: Environment): Record<string, string | undefined> =>
  hostsOf(environment, () => '');

/** Hosts that the app calls in this environment, and that have no address. */
export function missingHosts(hosts: Record<string, string>, environment: Environment): string[] {
  const own = Object.entries(ownPathsIn(environment)).filter(([, path]) => path !== undefined);
  return [...own.map(([hostKey]) => hostKey), ...otherHosts].filter((hostKey) => !hosts[hostKey]);
}

/** The app's addresses begin with the host's own path: in the settings it may stand or not. */
export function withoutOwnPath(hostKey: string, address: string, environment: Environment): string {
  const { origin, pathname } = new URL(address);
  const path = pathname.replace(/\/+$/, '');
  const own = tidyPath(ownPathsIn(environment)[hostKey] ?? '');
  return origin + (own && path.endsWith(`/${own}`) ? path.slice(0, -own.length - 1) : path);
}
