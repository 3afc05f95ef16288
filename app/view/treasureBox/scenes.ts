import type { SceneEntry } from '@app/services/sceneRouter/types';

export const treasureBoxScenes: SceneEntry[] = [
  {
    key: 'commonPage',
    component: () => import('./TodayCountsPage').then((m) => m.TodayCountsPage),
    moduleName: 'common',
    title: '',
    hideNavBar: true,
  },
  {
    key: 'baibaoxiang6',
    component: () => import('./TreasureBoxPage').then((m) => m.TreasureBoxPage),
    moduleName: 'common',
    title: '',
    hideNavBar: true,
  },
];
