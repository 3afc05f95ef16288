/*
 * Defines two scenes of the group 'common', whose page modules are imported only when their
 * component function is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const treasureBoxScenes = scenesOf('common', [
  {
    key: 'commonPage',
    component: () => import('./TodayCountsPage').then((m) => m.TodayCountsPage),
    title: '',
  },
  {
    key: 'baibaoxiang6',
    component: () => import('./TreasureBoxPage').then((m) => m.TreasureBoxPage),
    title: '',
  },
]);
