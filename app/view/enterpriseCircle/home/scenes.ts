import { scenesOf } from '@app/services/sceneRouter';

export const homeScenes = scenesOf('enterpriseCircle', [
  {
    key: 'enterpriseCircleHome',
    title: '企业圈',
    component: () => import('./CircleHomePage').then((m) => m.CircleHomePage),
  },
]);
