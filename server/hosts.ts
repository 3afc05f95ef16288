import { hostPaths } from '@app/services/config/environments';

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
