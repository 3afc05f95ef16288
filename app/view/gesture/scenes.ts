import { scenesOf } from '@app/services/sceneRouter';

const setPattern = () => import('./SetGesturePwd').then((m) => m.SetGesturePwd);

export const gestureScenes = scenesOf('gesture', [
  {
    key: 'gestureReset',
    title: '手势重置',
    component: () => import('./GestureReset').then((m) => m.GestureReset),
  },
  { key: 'setGesturePwd', title: '设置手势密码', component: setPattern },
  { key: 'setGestureLogin', title: '设置手势密码', type: 'reset', component: setPattern },
  {
    key: 'gestureLogin',
    title: '手势登录',
    type: 'reset',
    exits: ['login'],
    component: () => import('./GestureLogin').then((m) => m.GestureLogin),
  },
  {
    key: 'setValidTime',
    title: '设置手势时间',
    component: () => import('./SetValidTime').then((m) => m.SetValidTime),
  },
]);
