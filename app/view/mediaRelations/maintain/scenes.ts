import { scenesOf } from '@app/services/sceneRouter';

export const maintainScenes = scenesOf('mediaRelations', [
  {
    key: 'resourcesMaintain',
    title: '维护',
    component: () => import('./ResourcesMaintain').then((m) => m.ResourcesMaintain),
  },
  {
    key: 'maintainRecords',
    title: '维护记录',
    component: () => import('./MaintainRecords').then((m) => m.MaintainRecords),
  },
]);
