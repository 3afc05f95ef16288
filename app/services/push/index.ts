import { PushManager } from './pushManager';

export type { PushHandler, PushMessage } from './types';
export { PushManager };
export const pushKit = { PushManager };
