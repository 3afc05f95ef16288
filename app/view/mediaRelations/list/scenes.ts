import { scenesOf } from '@app/services/sceneRouter';

export const listScenes = scenesOf('mediaRelations', []);
