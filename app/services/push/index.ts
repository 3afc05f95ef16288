export { PushManager } from './pushManager';
