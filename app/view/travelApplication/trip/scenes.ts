import { scenesOf } from '@app/services/sceneRouter';

export const tripScenes = scenesOf('travelApplication', []);
