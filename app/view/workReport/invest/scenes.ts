import { scenesOf } from '@app/services/sceneRouter';

export const investScenes = scenesOf('workReport', []);
