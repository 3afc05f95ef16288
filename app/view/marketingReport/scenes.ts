/*
 * Registers the report page as a scene whose module is imported on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const marketingReportScenes = scenesOf('marketingReport', [
  {
    key: 'marketingReportChart',
    title: '营销报表',
    component: () => import('./MarketingReport').then((m) => m.MarketingReport),
  },
]);
