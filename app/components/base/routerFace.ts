import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { placeOf } from '@app/services/sceneRouter';
import type { KnownKey, ParamsOf, SceneParams } from '@app/services/sceneRouter/types';
import { isInFront } from '../kit/coverage';

function jumpToPageAndRefresh<K extends string>(key: K & KnownKey<K>, params?: ParamsOf<K>): void {
  services.router.jumpToPageAndRefresh(key, params);
}

function replace<K extends string>(key: K & KnownKey<K>, params?: ParamsOf<K>): void {
  services.router.replace(key, params);
}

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
  jumpToLogin() {
    services.router.jumpToLogin();
  },
  jumpToPageAndRefresh,
  refresh(params: SceneParams = {}) {
    services.router.refresh(params);
  },
  jumpToClient() {
    services.router.jumpToClient();
  },
  replace,
  jumpToMiniprogramm(options?: Record<string, any>) {
    services.router.jumpToMiniprogramm(options);
  },
  jumpToDefaultPage() {
    services.router.jumpToDefaultPage();
  },
};

/**
 * For what is drawn in a page. It closes that page and no other, and opens one only from there: an answer may come when
 * another was opened above it, or when it was left, and so may a second press of the back key.
 */
export function routerOf(ownKey: () => unknown): typeof routerFace {
  const own = () => ownKey() as string | undefined;
  const isOpen = (page = own()) => page === undefined || placeOf(globals.myActions.state, page) >= 0;
  return {
    ...routerFace,
    jumpPop(params = {}) {
      if (isOpen()) services.router.jumpPop(params, own());
    },
    jumpPopTo(target = {}) {
      if (isOpen()) services.router.jumpPopTo(target as string, own());
    },
    jumpToPage(...scene) {
      if (isInFront(own())) return jumpToPage(...scene);
      if (import.meta.env.DEV) console.warn(`A page that is not in front does not open "${scene[0]}"`);
      return false;
    },
    replace(key, params) {
      if (isInFront(own())) routerFace.replace(key, params);
      else if (isOpen()) services.router.jumpPop({}, own());
    },
  };
}
