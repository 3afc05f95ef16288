import { scenesOf } from '@app/services/sceneRouter';

export const searchScenes = scenesOf('newsCenter', []);
