import { scenesOf } from '@app/services/sceneRouter';

export const circlesScenes = scenesOf('enterpriseCircle', [
  {
    key: 'mineCircle',
    title: '我的圈子',
    component: () => import('./MineCirclePage').then((m) => m.MineCirclePage),
  },
  {
    key: 'findCircle',
    title: '发现圈子',
    component: () => import('./FindCirclePage').then((m) => m.FindCirclePage),
  },
  {
    key: 'createCircle',
    title: '创建圈子',
    component: () => import('./CreateCirclePage').then((m) => m.CreateCirclePage),
  },
  {
    key: 'circleDetails',
    title: '圈子详情',
    component: () => import('./CircleDetailsPage').then((m) => m.CircleDetailsPage),
  },
]);
