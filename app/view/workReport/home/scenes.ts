import { scenesOf } from '@app/services/sceneRouter';

export const homeScenes = scenesOf('workReport', [
  {
    key: 'workReport',
    title: '工作汇报',
    panHandlers: null,
    component: () => import('./WorkReportPage').then((m) => m.WorkReportPage),
  },
  {
    key: 'reportDetail',
    title: '汇报详情',
    panHandlers: null,
    component: () => import('./ReportDetailPage').then((m) => m.ReportDetailPage),
  },
  {
    key: 'forwardReport',
    title: '转发',
    panHandlers: null,
    component: () => import('./ForwardReportPage').then((m) => m.ForwardReportPage),
  },
]);
