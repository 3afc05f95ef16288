import type { PageLoader } from '@app/services/sceneRouter/types';

/** App folder. */
export const loadTab: PageLoader = () => import('./TreasureBoxPage').then((m) => m.TreasureBoxPage);
