import { scenesOf } from '@app/services/sceneRouter';

export const vacationScenes = scenesOf('vacation', []);
