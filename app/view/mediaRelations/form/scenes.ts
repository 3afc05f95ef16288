import { scenesOf } from '@app/services/sceneRouter';

export const formScenes = scenesOf('mediaRelations', []);
