import { scenesOf } from '@app/services/sceneRouter';

export const specificPlanManageScenes = scenesOf('specificPlanManage', []);
