import type { PageLoader } from '@app/services/sceneRouter/types';

/** Memorandum tab. */
export const loadTab: PageLoader = () => import('@app/view/main/EmptyTabPage').then((m) => m.EmptyTabPage);
