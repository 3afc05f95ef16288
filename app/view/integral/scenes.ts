import { scenesOf } from '@app/services/sceneRouter';

export const integralScenes = scenesOf('integral', []);
