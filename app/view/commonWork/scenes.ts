import type { SceneEntry } from '@app/services/sceneRouter/types';

const common = { moduleName: 'common', hideNavBar: true };

export const commonWorkScenes: SceneEntry[] = [
  {
    ...common,
    key: 'informationEdit',
    title: '频道编辑',
    component: () => import('./InformationEditPage').then((m) => m.InformationEditPage),
  },
  {
    ...common,
    key: 'commonWork',
    title: 'vav频道',
    component: () => import('./CommonWorkPage').then((m) => m.CommonWorkPage),
  },
  {
    ...common,
    key: 'searchCommom',
    title: '搜索',
    component: () => import('./AppSearchPage').then((m) => m.AppSearchPage),
  },
];
