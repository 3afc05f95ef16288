/*
 * Gives the manual's list and its feature page a scene each, in groups of their own, with page
 * modules imported on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const userManualScenes = [
  ...scenesOf('userManual', [
    {
      key: 'userManual',
      title: '使用手册',
      component: () => import('./UserManualPage').then((m) => m.UserManualPage),
    },
  ]),
  ...scenesOf('userManualItem', [
    {
      key: 'userManualItem',
      title: '使用手册',
      component: () => import('./UserManualItemPage').then((m) => m.UserManualItemPage),
    },
  ]),
];
