import type { SubSceneEntry } from '@app/services/sceneRouter/types';

export const capitalInfoChartScenes: SubSceneEntry[] = [
  {
    key: 'capitalInfoChart',
    title: '项目信息报表',
    moduleName: 'capitalInfoChart',
    hideNavBar: true,
    panHandlers: null,
    comp: () => import('./CapitalInfoChart').then((m) => m.CapitalInfoChart),
  },
];
