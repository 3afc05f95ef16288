import type { SceneDefinition } from '@app/services/sceneRouter/types';
import { LaunchAdPage } from '@app/view/advertise/LaunchAdPage';
import { mainScenesConfig } from './host/mainScenes';
import { sceneRegistry } from './registry/sceneRegistry';

/** Every scene of the app; the first is the one that it starts with. */
export const scenes: SceneDefinition[] = [
  {
    key: 'advertiseView',
    // Everybody sees it first, so it comes with the entry.
    component: async () => LaunchAdPage,
    moduleName: 'login',
    type: 'reset',
  },
  {
    key: 'guide',
    component: () => import('@app/view/guide/GuidePage').then((m) => m.GuidePage),
    moduleName: 'login',
    title: '宣传图',
    type: 'reset',
  },
  { key: 'EIPScene', type: 'reset', tabs: mainScenesConfig },
  ...sceneRegistry,
];
