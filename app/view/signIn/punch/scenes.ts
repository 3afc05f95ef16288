import { scenesOf } from '@app/services/sceneRouter';

export const punchScenes = scenesOf('signIn', []);
