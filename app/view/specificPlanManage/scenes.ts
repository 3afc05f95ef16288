/*
 * Registers the home, the task detail and the report form under the keys used for jumps, each
 * module being imported only when its component is called for.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const specificPlanManageScenes = scenesOf('specificPlanManage', [
  {
    key: 'newPMIndex',
    title: '我的计划',
    component: () => import('./MyPlansHome').then((m) => m.MyPlansHome),
  },
  {
    key: 'sNodeDetail',
    title: '节点详情',
    component: () => import('./SNodeDetailPage').then((m) => m.SNodeDetailPage),
  },
  {
    key: 'sPlanFeedback',
    title: '计划反馈',
    component: () => import('./SPlanFeedbackPage').then((m) => m.SPlanFeedbackPage),
  },
]);
