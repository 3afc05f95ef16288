import { scenesOf } from '@app/services/sceneRouter';

export const homeScenes = scenesOf('enterpriseCircle', []);
