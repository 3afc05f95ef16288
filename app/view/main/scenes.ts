import { scenesOf } from '@app/services/sceneRouter';
import type { SceneDefinition } from '@app/services/sceneRouter/types';
import { LaunchAdPage } from '@app/view/advertise/LaunchAdPage';
import { mainScenesConfig } from './host/mainScenes';
import { sceneRegistry } from './registry/sceneRegistry';

/** Every scene of the app; the first is the one that it starts with. */
export const scenes: SceneDefinition[] = [
  ...scenesOf('login', [
    // Everybody sees it first, so it comes with the entry.
    { key: 'advertiseView', type: 'reset', component: async () => LaunchAdPage },
    {
      key: 'guide',
      title: '宣传图',
      type: 'reset',
      component: () => import('@app/view/guide/GuidePage').then((m) => m.GuidePage),
    },
  ]),
  { key: 'EIPScene', type: 'reset', tabs: mainScenesConfig },
  ...sceneRegistry,
];
