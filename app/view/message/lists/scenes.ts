import type { SceneEntry } from '@app/services/sceneRouter/types';

const scene = (key: string, component: SceneEntry['component']): SceneEntry => ({
  key,
  component,
  moduleName: 'message',
  title: '消息',
  hideNavBar: true,
});

export const messageListScenes: SceneEntry[] = [
  scene('classificationMessage', () => import('../pages').then((m) => m.ClassificationMessage)),
  scene('newmessagePage', () => import('../pages').then((m) => m.NewMessagePage)),
  scene('certainTypeMessage', () => import('../pages').then((m) => m.CertainTypeMessage)),
];
