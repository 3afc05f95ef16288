import { scenesOf } from '@app/services/sceneRouter';

export const signReportScenes = scenesOf('signReport', [
  {
    key: 'signReport',
    title: '签报',
    component: () => import('./form/SignReportPage').then((m) => m.SignReportPage),
  },
  {
    key: 'faceProject',
    title: '面向项目',
    component: () => import('./project/FaceProjectPage').then((m) => m.FaceProjectPage),
  },
  {
    key: 'selectProject',
    title: '选择项目',
    component: () => import('./project/ProjectSelectPage').then((m) => m.ProjectSelectPage),
  },
  {
    key: 'useSealApplication',
    title: '发起用章',
    component: () => import('./seal/UseSealApplicationPage').then((m) => m.UseSealApplicationPage),
  },
]);
