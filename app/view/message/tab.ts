import type { PageLoader } from '@app/services/sceneRouter/types';

/** Message tab. */
export const loadTab: PageLoader = () => import('./home/MessageTabPage').then((m) => m.MessageTabPage);
