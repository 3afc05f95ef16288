import { scenesOf } from '@app/services/sceneRouter';

export const scanScenes = scenesOf('scanCodeAndOcr', []);
