import { answerScenes } from './answer/scenes';
import { authorScenes } from './author/scenes';
import { resultsScenes } from './results/scenes';

export const questionnaireScenes = [...answerScenes, ...authorScenes, ...resultsScenes];
