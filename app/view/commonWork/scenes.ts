import { scenesOf } from '@app/services/sceneRouter';

export const commonWorkScenes = scenesOf('common', [
  {
    key: 'informationEdit',
    title: '频道编辑',
    component: () => import('./InformationEditPage').then((m) => m.InformationEditPage),
  },
  {
    key: 'commonWork',
    title: 'vav频道',
    component: () => import('./CommonWorkPage').then((m) => m.CommonWorkPage),
  },
  {
    key: 'searchCommom',
    title: '搜索',
    component: () => import('./AppSearchPage').then((m) => m.AppSearchPage),
  },
]);
