import { scenesOf } from '@app/services/sceneRouter';

export const composeScenes = scenesOf('enterpriseCircle', []);
