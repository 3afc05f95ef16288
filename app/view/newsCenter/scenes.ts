import { scenesOf } from '@app/services/sceneRouter';

export const newsCenterScenes = scenesOf('newsCenter', []);
