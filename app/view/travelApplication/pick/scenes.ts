import { scenesOf } from '@app/services/sceneRouter';

export const pickScenes = scenesOf('travelApplication', []);
