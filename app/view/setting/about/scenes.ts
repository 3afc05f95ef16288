import { scenesOf } from '@app/services/sceneRouter';

export const aboutScenes = scenesOf('setting', [
  { key: 'about', title: '设置', component: () => import('./About').then((m) => m.About) },
]);
