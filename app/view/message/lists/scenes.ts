/*
 * Registers the three message lists as scenes under the keys used for navigation; their code is
 * imported when a scene's component is first asked for.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const messageListScenes = scenesOf('message', [
  {
    key: 'classificationMessage',
    title: '消息',
    component: () => import('../pages').then((m) => m.ClassificationMessage),
  },
  { key: 'newmessagePage', title: '消息', component: () => import('../pages').then((m) => m.NewMessagePage) },
  {
    key: 'certainTypeMessage',
    title: '消息',
    component: () => import('../pages').then((m) => m.CertainTypeMessage),
  },
]);
