import { scenesOf } from '@app/services/sceneRouter';

export const answerScenes = scenesOf('questionnaire', []);
