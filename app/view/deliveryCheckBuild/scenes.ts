import { scenesOf } from '@app/services/sceneRouter';

export const deliveryCheckBuildScenes = scenesOf('deliveryCheckBuild', []);
