import type { SubSceneEntry } from '@app/services/sceneRouter/types';

export const oldMessageScenes: SubSceneEntry[] = [
  {
    key: 'oldMessage',
    comp: () => import('./pages').then((m) => m.OldMessagePage),
    moduleName: 'main',
    title: '消息',
  },
];
