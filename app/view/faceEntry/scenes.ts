import { scenesOf } from '@app/services/sceneRouter';

export const faceEntryScenes = scenesOf('FaceEntry', [
  {
    key: 'faceEntry',
    title: '员工人像信息采集',
    component: () => import('./FaceEntryPage').then((m) => m.FaceEntryPage),
  },
  {
    key: 'faceRecongnize',
    title: 'faceRecongnize',
    component: () => import('./FaceCapturePage').then((m) => m.FaceCapturePage),
  },
]);
