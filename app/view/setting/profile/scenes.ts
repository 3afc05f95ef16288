import { scenesOf } from '@app/services/sceneRouter';

export const profileScenes = scenesOf('setting', []);
