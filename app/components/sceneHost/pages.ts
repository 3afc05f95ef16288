import type { PageLoader, SceneRouter } from '@app/services/sceneRouter/types';
import type { ComponentType } from 'react';

const pages = new WeakMap<PageLoader, ComponentType<any>>();

/** The page, once its code has been loaded. */
export const loadedPage = (loader: PageLoader) => pages.get(loader);

export async function loadPage(loader: PageLoader) {
  const page = pages.get(loader) ?? (await loader());
  pages.set(loader, page);
  return page;
}

/** Fetches the code of pages that are likely to be opened next. */
export function preloadScenes(router: SceneRouter, keys: string[]) {
  for (const key of keys) {
    const scene = router.sceneOf(key);
    if (scene && !('tabs' in scene)) loadPage(scene.component).catch(() => {});
  }
}
