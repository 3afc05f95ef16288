import { networkCheck } from '../request/networkCheck';
import { toastHelper } from '../toast';
import { signInTools } from './signIn';
import { startUpLoaders } from './startUp';

export * from './records';
export { loadRsa, signInSession } from './signIn';
export { startUpLoaders } from './startUp';
export * from './types';
export { storeUserInfo } from './userInfo';

/** The session's part of the tool object. */
export const globalDataTools = { ...signInTools, ...startUpLoaders, ...networkCheck, ...toastHelper };
