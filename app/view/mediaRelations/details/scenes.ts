import { scenesOf } from '@app/services/sceneRouter';

export const detailsScenes = scenesOf('mediaRelations', []);
