import { scenesOf } from '@app/services/sceneRouter';

// Those without a title here say themselves what they are called when nobody does.
export const dispatchScenes = scenesOf('newsCenter', [
  {
    key: 'importDispatchDetails',
    needsSubject: true,
    component: () => import('./DispatchDetailPage').then((m) => m.DispatchDetailPage),
  },
  {
    key: 'accessory',
    needsSubject: true,
    component: () => import('./DispatchAttachmentPage').then((m) => m.DispatchAttachmentPage),
  },
  {
    key: 'accessoryFileView',
    component: () => import('./FileViewPage').then((m) => m.FileViewPage),
  },
  {
    key: 'newImportDispatch',
    title: '集团发文',
    component: () => import('./DispatchListPage').then((m) => m.DispatchListPage),
  },
]);
