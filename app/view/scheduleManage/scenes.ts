import { scenesOf } from '@app/services/sceneRouter';

export const scheduleManageScenes = scenesOf('scheduleManage', []);
