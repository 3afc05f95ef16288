import { scenesOf } from '@app/services/sceneRouter';

export const dispatchScenes = scenesOf('newsCenter', [
  {
    key: 'importDispatchDetails',
    title: '重要发文详情',
    component: () => import('./DispatchDetailPage').then((m) => m.DispatchDetailPage),
  },
  {
    key: 'accessory',
    title: '重要发文详情',
    component: () => import('./DispatchAttachmentPage').then((m) => m.DispatchAttachmentPage),
  },
  {
    key: 'accessoryFileView',
    title: '附件',
    component: () => import('./FileViewPage').then((m) => m.FileViewPage),
  },
  {
    key: 'newImportDispatch',
    title: '集团发文',
    component: () => import('./DispatchListPage').then((m) => m.DispatchListPage),
  },
]);
