import type { PageLoader } from '@app/services/sceneRouter/types';

/** Mail tab. */
export const loadTab: PageLoader = () => import('./EmailTabPage').then((m) => m.EmailTabPage);
