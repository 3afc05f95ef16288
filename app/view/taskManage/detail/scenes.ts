import { scenesOf } from '@app/services/sceneRouter';

export const detailScenes = scenesOf('taskManage', []);
