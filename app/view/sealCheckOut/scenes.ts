import { scenesOf } from '@app/services/sceneRouter';

export const sealCheckOutScenes = scenesOf('sealCheckOut', [
  {
    key: 'sealCheckOut',
    title: '印章外借',
    component: () => import('./SealCheckOutPage').then((m) => m.SealCheckOutPage),
  },
]);
