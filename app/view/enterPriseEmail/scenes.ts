import type { SceneEntry } from '@app/services/sceneRouter/types';

export const enterPriseEmailScenes: SceneEntry[] = [
  {
    key: 'editEmail',
    title: '修改密码',
    moduleName: 'EnterPriseEmail',
    hideNavBar: true,
    component: () => import('./EditEmailPage').then((m) => m.EditEmailPage),
  },
];
