import { scenesOf } from '@app/services/sceneRouter';

export const mediaRelationsScenes = scenesOf('mediaRelations', []);
