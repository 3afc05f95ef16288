import { scenesOf } from '@app/services/sceneRouter';

export const applyScenes = scenesOf('vacation', []);
