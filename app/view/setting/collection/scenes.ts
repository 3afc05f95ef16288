import { scenesOf } from '@app/services/sceneRouter';

export const collectionScenes = scenesOf('setting', []);
