import { scenesOf } from '@app/services/sceneRouter';

export const listScenes = scenesOf('mediaRelations', [
  {
    key: 'mediaRelations',
    title: '媒体资源库',
    component: () => import('./MediaRelations').then((m) => m.MediaRelations),
  },
  {
    key: 'mediaRelationsDetails',
    title: '媒体资源库',
    component: () => import('./MediaRelationsDetails').then((m) => m.MediaRelationsDetails),
  },
]);
