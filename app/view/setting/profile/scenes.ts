/*
 * Registers the profile page under 'setting', importing it on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const profileScenes = scenesOf('setting', [
  {
    key: 'profileSet',
    title: '个人设置',
    component: () => import('./ProfileSetPage').then((m) => m.ProfileSetPage),
  },
]);
