import { scenesOf } from '@app/services/sceneRouter';

export const enterPriseEmailScenes = scenesOf('EnterPriseEmail', [
  {
    key: 'editEmail',
    title: '修改密码',
    component: () => import('./EditEmailPage').then((m) => m.EditEmailPage),
  },
]);
