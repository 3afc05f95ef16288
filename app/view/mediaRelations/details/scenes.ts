/*
 * Registers the contact's details page as a scene, its module imported on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const detailsScenes = scenesOf('mediaRelations', [
  {
    key: 'resourcesDetails',
    title: '详情',
    component: () => import('./ResourcesDetails').then((m) => m.ResourcesDetails),
  },
]);
