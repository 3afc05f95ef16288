import { scenesOf } from '@app/services/sceneRouter';

export const cardEditorScenes = scenesOf('main', [
  {
    key: 'workPassCard',
    component: () => import('./CardEditorPage').then((m) => m.CardEditorPage),
    title: 'workPassCard',
  },
]);
