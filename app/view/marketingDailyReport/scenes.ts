import { scenesOf } from '@app/services/sceneRouter';

export const marketingDailyReportScenes = scenesOf('marketingDailyReport', []);
