import type { SceneEntry } from '@app/services/sceneRouter/types';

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
    component: () => import('./Login').then((m) => m.Login),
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
