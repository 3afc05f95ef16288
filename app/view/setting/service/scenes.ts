import { scenesOf } from '@app/services/sceneRouter';

export const serviceScenes = scenesOf('setting', [
  { key: 'service', title: '客户服务', component: () => import('./ServicePage').then((m) => m.ServicePage) },
]);
