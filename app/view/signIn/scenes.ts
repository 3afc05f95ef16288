import { scenesOf } from '@app/services/sceneRouter';

export const signInScenes = scenesOf('signIn', []);
