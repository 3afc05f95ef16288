import { scenesOf } from '@app/services/sceneRouter';

export const formScenes = scenesOf('mediaRelations', [
  {
    key: 'addResources',
    title: '新增',
    component: () => import('./AddResources').then((m) => m.AddResources),
  },
]);
