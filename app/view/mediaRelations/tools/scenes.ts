import { scenesOf } from '@app/services/sceneRouter';

export const toolsScenes = scenesOf('mediaRelations', []);
