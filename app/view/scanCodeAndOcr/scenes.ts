import { scenesOf } from '@app/services/sceneRouter';

export const scanCodeAndOcrScenes = scenesOf('scanCodeAndOcr', []);
