import { scenesOf } from '@app/services/sceneRouter';

export const workReportScenes = scenesOf('workReport', []);
