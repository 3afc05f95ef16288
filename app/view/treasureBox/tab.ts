import type { PageLoader } from '@app/services/sceneRouter/types';

/** App folder. */
export const loadTab: PageLoader = () => import('@app/view/main/EmptyTabPage').then((m) => m.EmptyTabPage);
