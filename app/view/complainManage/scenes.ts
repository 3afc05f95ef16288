import { scenesOf } from '@app/services/sceneRouter';

export const complainManageScenes = scenesOf('complainManage', []);
