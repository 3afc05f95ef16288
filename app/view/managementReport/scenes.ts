import { scenesOf } from '@app/services/sceneRouter';

export const managementReportScenes = scenesOf('managementReport', []);
