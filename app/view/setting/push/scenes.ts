import { scenesOf } from '@app/services/sceneRouter';

export const pushScenes = scenesOf('setting', [
  {
    key: 'pushSetting',
    title: '推送设置',
    component: () => import('./PushSetting').then((m) => m.PushSetting),
  },
  {
    key: 'CapitalPushSetting',
    needsSubject: true,
    title: '推送设置',
    component: () => import('./CapitalPushSetting').then((m) => m.CapitalPushSetting),
  },
]);
