import { scenesOf } from '@app/services/sceneRouter';

export const resultsScenes = scenesOf('questionnaire', []);
