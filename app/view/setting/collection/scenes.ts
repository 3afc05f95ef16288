import { scenesOf } from '@app/services/sceneRouter';

export const collectionScenes = scenesOf('setting', [
  {
    key: 'eipCollection',
    title: '我的收藏',
    component: () => import('./pages').then((m) => m.EipCollection),
  },
  {
    key: 'collection',
    title: '我的收藏',
    component: () => import('./pages').then((m) => m.Collection),
  },
  {
    key: 'myCollection',
    title: '收藏',
    component: () => import('./pages').then((m) => m.MyCollection),
  },
]);
