import { scenesOf } from '@app/services/sceneRouter';

export const enterpriseCircleScenes = scenesOf('enterpriseCircle', []);
