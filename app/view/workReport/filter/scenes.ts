import { scenesOf } from '@app/services/sceneRouter';

export const filterScenes = scenesOf('workReport', []);
