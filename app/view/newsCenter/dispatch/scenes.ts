import { scenesOf } from '@app/services/sceneRouter';

export const dispatchScenes = scenesOf('newsCenter', []);
