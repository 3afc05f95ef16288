import type { SceneEntry } from '@app/services/sceneRouter/types';

const page = (entry: Omit<SceneEntry, 'moduleName' | 'hideNavBar'>): SceneEntry => ({
  ...entry,
  moduleName: 'gesture',
  hideNavBar: true,
});

const setPattern = () => import('./SetGesturePwd').then((m) => m.SetGesturePwd);

export const gestureScenes: SceneEntry[] = [
  page({
    key: 'gestureReset',
    title: '手势重置',
    component: () => import('./GestureReset').then((m) => m.GestureReset),
  }),
  page({ key: 'setGesturePwd', title: '设置手势密码', component: setPattern }),
  page({ key: 'setGestureLogin', title: '设置手势密码', type: 'reset', component: setPattern }),
  page({
    key: 'gestureLogin',
    title: '手势登录',
    type: 'reset',
    exits: ['login'],
    component: () => import('./GestureLogin').then((m) => m.GestureLogin),
  }),
  page({
    key: 'setValidTime',
    title: '设置手势时间',
    component: () => import('./SetValidTime').then((m) => m.SetValidTime),
  }),
];
