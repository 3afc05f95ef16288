import type { HostModules } from './types';

/** The phone's modules. Read a member when it is used; the entry puts them in place before the first screen. */
export const host = {} as HostModules;

export function installHost(modules: Partial<HostModules>) {
  Object.assign(host, modules);
}

/** The platform that the app sees, in place of the browser's. */
export const Platform = {
  get OS(): 'android' | 'ios' {
    return host.profile.platform;
  },
  select<T>(choices: { android?: T; ios?: T; default?: T }): T | undefined {
    return Platform.OS in choices ? choices[Platform.OS] : choices.default;
  },
};
