import { scenesOf } from '@app/services/sceneRouter';

export const detailsScenes = scenesOf('enterpriseCircle', [
  {
    key: 'dynamicDetails',
    needsSubject: true,
    title: '动态详情',
    component: () => import('./DynamicDetailsPage').then((m) => m.DynamicDetailsPage),
  },
]);
