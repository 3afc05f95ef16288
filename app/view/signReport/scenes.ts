import { scenesOf } from '@app/services/sceneRouter';

export const signReportScenes = scenesOf('signReport', []);
