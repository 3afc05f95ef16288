import { scenesOf } from '@app/services/sceneRouter';

export const memorandumScenes = scenesOf('memorandum', []);
