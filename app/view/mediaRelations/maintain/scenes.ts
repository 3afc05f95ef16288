import { scenesOf } from '@app/services/sceneRouter';

export const maintainScenes = scenesOf('mediaRelations', []);
