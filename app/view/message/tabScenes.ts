import { scenesOf } from '@app/services/sceneRouter';

export const oldMessageScenes = scenesOf('main', [
  {
    key: 'oldMessage',
    component: () => import('./pages').then((m) => m.OldMessagePage),
    title: '消息',
  },
]);
