import { services } from '@app/services/registry';
import type { SceneParams } from '@app/services/sceneRouter/types';
import { permissionStrings } from '@app/services/strings';

/** How every component moves between scenes. */
export const routerFace = {
  jumpPop(params: unknown = {}) {
    services.router.jumpPop(params);
  },
  jumpPopTo(target: string | Record<string, never> = {}) {
    services.router.jumpPopTo(target as string);
  },
  jumpToPage(key: string, params: SceneParams = {}) {
    // Of a scene that this version lacks the user is told, whoever names it.
    if (!services.router.openScene(key, params)) services.utils.showMessage(permissionStrings.pleaseUpdate);
  },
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
