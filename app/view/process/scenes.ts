import { scenesOf } from '@app/services/sceneRouter';

export const processScenes = scenesOf('common', []);
