import { scenesOf } from '@app/services/sceneRouter';

export const feedbackScenes = scenesOf('setting', []);
