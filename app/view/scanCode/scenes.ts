import { scenesOf } from '@app/services/sceneRouter';

export const scanCodeScenes = scenesOf('common', []);
