import { scenesOf } from '@app/services/sceneRouter';
import type { SceneDefinition } from '@app/services/sceneRouter/types';
import { LaunchAdPage } from '@app/view/advertise';
import { gestureScenes } from '@app/view/gesture/scenes';
import { loginScenes } from '@app/view/login/scenes';
import { mainScenesConfig } from './host/mainScenes';

/** The scenes that a start may lead to; the first is the one that it begins with. `registry` has all others. */
export const scenes: SceneDefinition[] = [
  ...scenesOf('login', [
    // Everybody sees it first, so it comes with the entry.
    { key: 'advertiseView', type: 'reset', component: async () => LaunchAdPage },
    {
      key: 'guide',
      title: '宣传图',
      type: 'reset',
      component: () => import('@app/view/guide').then((m) => m.GuidePage),
    },
  ]),
  { key: 'EIPScene', type: 'reset', tabs: mainScenesConfig },
  ...loginScenes,
  ...gestureScenes,
];
