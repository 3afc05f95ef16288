import { scenesOf } from '@app/services/sceneRouter';

export const userManualScenes = scenesOf('userManual', []);
