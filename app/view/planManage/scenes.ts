import { scenesOf } from '@app/services/sceneRouter';

export const planManageScenes = scenesOf('planManage', [
  {
    key: 'pMPlanFeedback',
    title: '计划反馈',
    component: () => import('./PMPlanFeedbackPage').then((m) => m.PMPlanFeedbackPage),
  },
  {
    key: 'pMDetailPage',
    title: '节点详情',
    component: () => import('./PMNodeDetailPage').then((m) => m.PMNodeDetailPage),
  },
]);
