import { scenesOf } from '@app/services/sceneRouter';

export const formsScenes = scenesOf('scheduleManage', []);
