import { scenesOf } from '@app/services/sceneRouter';

export const filterScenes = scenesOf('workReport', [
  {
    key: 'workScreening',
    title: '筛选',
    panHandlers: null,
    component: () => import('./ReportFilterPage').then((m) => m.ReportFilterPage),
  },
  {
    key: 'exportDataPage',
    title: '导出页面',
    panHandlers: null,
    component: () => import('./ExportPage').then((m) => m.ExportPage),
  },
]);
