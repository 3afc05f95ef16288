import { scenesOf } from '@app/services/sceneRouter';

export const newsDetailScenes = scenesOf('newsCenter', []);
