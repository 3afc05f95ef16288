import { scenesOf } from '@app/services/sceneRouter';

export const problemScenes = scenesOf('setting', []);
