import { scenesOf } from '@app/services/sceneRouter';

export const domesticScenes = scenesOf('travelApplication', []);
