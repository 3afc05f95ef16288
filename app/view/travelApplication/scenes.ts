import { scenesOf } from '@app/services/sceneRouter';

export const travelApplicationScenes = scenesOf('travelApplication', []);
