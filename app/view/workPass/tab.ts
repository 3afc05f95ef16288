import type { PageLoader } from '@app/services/sceneRouter/types';

/** Work tab. */
export const loadTab: PageLoader = () => import('./WorkPassPage').then((m) => m.WorkPassPage);
