import { scenesOf } from '@app/services/sceneRouter';

export const photoScenes = scenesOf('scanCodeAndOcr', []);
