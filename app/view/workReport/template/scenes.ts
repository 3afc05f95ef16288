import { scenesOf } from '@app/services/sceneRouter';

export const templateScenes = scenesOf('workReport', []);
