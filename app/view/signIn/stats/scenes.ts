import { scenesOf } from '@app/services/sceneRouter';

export const statsScenes = scenesOf('signIn', []);
