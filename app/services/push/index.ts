import { PushManager } from './pushManager';

export { PushManager };
export const pushKit = { PushManager };
