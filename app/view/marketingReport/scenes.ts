import { scenesOf } from '@app/services/sceneRouter';

export const marketingReportScenes = scenesOf('marketingReport', []);
