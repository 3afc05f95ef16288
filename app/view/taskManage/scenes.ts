import { scenesOf } from '@app/services/sceneRouter';

export const taskManageScenes = scenesOf('taskManage', []);
