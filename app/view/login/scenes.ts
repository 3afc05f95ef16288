import type { SceneEntry } from '@app/services/sceneRouter/types';
import { Login } from './Login';

const page = (entry: Omit<SceneEntry, 'moduleName' | 'hideNavBar'>): SceneEntry => ({
  ...entry,
  moduleName: 'login',
  hideNavBar: true,
});

export const loginScenes: SceneEntry[] = [
  page({
    key: 'login',
    title: '登录',
    type: 'reset',
    // The first screen of a new phone: it comes with the entry.
    component: async () => Login,
  }),
  page({
    key: 'changePassword',
    title: '修改密码',
    component: () => import('./ChangePassword').then((m) => m.ChangePassword),
  }),
  page({
    key: 'validPassword',
    title: '修改密码',
    component: () => import('./ValidPassword').then((m) => m.ValidPassword),
  }),
];
