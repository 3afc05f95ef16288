import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import type { SceneParams } from '@app/services/sceneRouter/types';

/** How every component moves between scenes. */
export const routerFace = {
  /** Closes the scene on top; `{ popNum: 2 }` closes two, and other fields go to the scene below. */
  jumpPop(params: unknown = {}) {
    services.router.jumpPop(params);
  },
  jumpPopTo(target: string | Record<string, never> = {}) {
    services.router.jumpPopTo(target as string);
  },
  jumpToPage,
  jumpToLogin(ignored?: unknown) {
    services.router.jumpToLogin(ignored);
  },
  jumpToPageAndRefresh(key: string, params: SceneParams = {}) {
    services.router.jumpToPageAndRefresh(key, params);
  },
  refresh(params: SceneParams = {}) {
    services.router.refresh(params);
  },
  jumpToClient() {
    services.router.jumpToClient();
  },
  replace(key: string, params?: SceneParams) {
    services.router.replace(key, params);
  },
  jumpToMiniprogramm(options?: Record<string, any>) {
    services.router.jumpToMiniprogramm(options);
  },
  jumpToDefaultPage() {
    services.router.jumpToDefaultPage();
  },
};

/**
 * For what is drawn in a route. Once that is closed, it closes no other: a page that was left may still hear of its
 * request, or of a second press of the back key.
 */
export function routerOf(routeKey: () => unknown): typeof routerFace {
  const isOpen = () => {
    const own = routeKey();
    return own === undefined || globals.myActions.state.routes.some(({ key }) => key === own);
  };
  return {
    ...routerFace,
    jumpPop(params) {
      if (isOpen()) routerFace.jumpPop(params);
    },
    jumpPopTo(target) {
      if (isOpen()) routerFace.jumpPopTo(target);
    },
    replace(key, params) {
      if (isOpen()) routerFace.replace(key, params);
    },
  };
}
