/*
 * Declares the `flowDetail` scene, whose page module is imported once `component` is called.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const flowDetailScenes = scenesOf('common', [
  {
    key: 'flowDetail',
    title: '流程详情',
    component: () => import('./FlowDetailPage').then((m) => m.FlowDetailPage),
  },
]);
