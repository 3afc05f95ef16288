import { scenesOf } from '@app/services/sceneRouter';

export const topicsScenes = scenesOf('enterpriseCircle', []);
