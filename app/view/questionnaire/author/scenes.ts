import { scenesOf } from '@app/services/sceneRouter';

export const authorScenes = scenesOf('questionnaire', []);
