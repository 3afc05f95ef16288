import { scenesOf } from '@app/services/sceneRouter';

export const capitalInfoChartScenes = scenesOf('capitalInfoChart', [
  {
    key: 'capitalInfoChart',
    title: '项目信息报表',
    panHandlers: null,
    component: () => import('./CapitalInfoChart').then((m) => m.CapitalInfoChart),
  },
]);
