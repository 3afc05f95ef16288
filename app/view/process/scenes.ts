/*
 * Declares the search scenes and the notice scene in the common group, their pages imported on
 * demand, and passes on the detail and approval scenes, so that callers need one import.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const processScenes = scenesOf('common', [
  {
    key: 'jobSearchList',
    component: () => import('./ProcessSearchPage').then((m) => m.ProcessSearchPage),
  },
  {
    key: 'searchMoreList',
    component: () => import('./ProcessSearchMorePage').then((m) => m.ProcessSearchMorePage),
  },
  {
    key: 'flowPushNotification',
    title: '流程通知',
    component: () => import('./FlowNoticePage').then((m) => m.FlowNoticePage),
  },
]);

export { flowDetailScenes } from './detail/scenes';
export { approvalScenes } from './tabScenes';
