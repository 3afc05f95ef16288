import type { HostModules } from '@app/services/native/types';

/** Sign-in, chat, push, mini programs, web view and maps. */
export const createBusinessModules = (): Partial<HostModules> => ({});
