import { scenesOf } from '@app/services/sceneRouter';

export const toolsScenes = scenesOf('mediaRelations', [
  {
    key: 'resourcesExport',
    title: '导出',
    component: () => import('./ResourcesExport').then((m) => m.ResourcesExport),
  },
  {
    key: 'scanningPage',
    title: '扫描',
    component: () => import('./ScanningPage').then((m) => m.ScanningPage),
  },
  {
    key: 'searchMedia',
    title: '搜索',
    component: () => import('./SearchMedia').then((m) => m.SearchMedia),
  },
  {
    key: 'mediaNameList',
    title: '维护记录',
    component: () => import('./MediaNameList').then((m) => m.MediaNameList),
  },
]);
