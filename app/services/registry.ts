import type { MiniProgramAuth, MiniProgramBridge } from './miniProgram/types';
import type { PushManager } from './push/types';
import type { RequestUtils } from './request/types';
import type { Router } from './router/types';
import type { SignInSession, Utils } from './tools/types';

/**
 * Services that need each other (requests, renewal, router, session) find their partner here when they are
 * called. `compose.ts` fills it; a service module imports no other service's code that leads back to itself.
 */
export interface Services {
  requestUtils: RequestUtils;
  router: Router;
  session: SignInSession;
  pushManager: PushManager;
  miniProgramBridge: MiniProgramBridge;
  miniProgramAuth: MiniProgramAuth;
  utils: Utils;
}

export const services = {} as Services;
