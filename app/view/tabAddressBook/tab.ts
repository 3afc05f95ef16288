import type { PageLoader } from '@app/services/sceneRouter/types';

/** Address book tab. */
export const loadTab: PageLoader = () => import('@app/view/main/EmptyTabPage').then((m) => m.EmptyTabPage);
