import type { SceneDefinition } from '@app/services/sceneRouter/types';
import { mainScenesConfig } from './host/mainScenes';
import { sceneRegistry } from './registry/sceneRegistry';

/** Every scene of the app; the first is the one that it starts with. */
export const scenes: SceneDefinition[] = [
  {
    key: 'advertiseView',
    component: () => import('@app/view/advertise/LaunchAdPage').then((m) => m.LaunchAdPage),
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
