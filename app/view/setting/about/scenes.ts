import { scenesOf } from '@app/services/sceneRouter';

export const aboutScenes = scenesOf('setting', []);
