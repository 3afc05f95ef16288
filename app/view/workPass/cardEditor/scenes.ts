import type { SubSceneEntry } from '@app/services/sceneRouter/types';

export const cardEditorScenes: SubSceneEntry[] = [
  {
    key: 'workPassCard',
    comp: () => import('./CardEditorPage').then((m) => m.CardEditorPage),
    moduleName: 'main',
    title: 'workPassCard',
    hideNavBar: true,
  },
];
