import { scenesOf } from '@app/services/sceneRouter';

export const settingScenes = scenesOf('setting', []);
