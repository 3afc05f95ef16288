import { scenesOf } from '@app/services/sceneRouter';

export const mySportScenes = scenesOf('mySport', []);
