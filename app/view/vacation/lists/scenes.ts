import { scenesOf } from '@app/services/sceneRouter';

export const listsScenes = scenesOf('vacation', []);
