import { scenesOf } from '@app/services/sceneRouter';

export const serviceScenes = scenesOf('setting', []);
