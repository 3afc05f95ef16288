import { scenesOf } from '@app/services/sceneRouter';

export const planManageScenes = scenesOf('planManage', []);
