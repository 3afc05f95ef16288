import { scenesOf } from '@app/services/sceneRouter';
import { Login } from './Login';

export const loginScenes = scenesOf('login', [
  {
    key: 'login',
    title: '登录',
    type: 'reset',
    // The first screen of a new phone: it comes with the entry.
    component: async () => Login,
  },
  {
    key: 'changePassword',
    title: '修改密码',
    component: () => import('./ChangePassword').then((m) => m.ChangePassword),
  },
  {
    key: 'validPassword',
    title: '修改密码',
    component: () => import('./ValidPassword').then((m) => m.ValidPassword),
  },
]);
