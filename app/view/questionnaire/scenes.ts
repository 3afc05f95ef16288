import { scenesOf } from '@app/services/sceneRouter';

export const questionnaireScenes = scenesOf('questionnaire', []);
