/*
 * Registers the daily sales report as a scene whose screen is imported on demand.
 */
import { scenesOf } from '@app/services/sceneRouter';

export const marketingDailyReportScenes = scenesOf('marketingDailyReport', [
  {
    key: 'marketingDailyReport',
    title: '销售日报',
    component: () => import('./MarketingDailyReport').then((m) => m.MarketingDailyReport),
  },
]);
