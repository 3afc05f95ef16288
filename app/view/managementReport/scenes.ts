import { scenesOf } from '@app/services/sceneRouter';

export const managementReportScenes = scenesOf('managementReport', [
  {
    key: 'managementReport',
    title: '管理报告',
    component: () => import('./ManagementReport').then((m) => m.ManagementReport),
  },
  {
    key: 'reportDetails',
    needsSubject: true,
    title: '管理报告详情',
    component: () => import('./ReportDetails').then((m) => m.ReportDetails),
  },
  {
    key: 'addComment',
    title: '发表评论',
    component: () => import('./AddComment').then((m) => m.AddComment),
  },
]);
