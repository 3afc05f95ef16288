import { scenesOf } from '@app/services/sceneRouter';

export const pushScenes = scenesOf('setting', []);
