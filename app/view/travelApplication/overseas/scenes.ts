import { scenesOf } from '@app/services/sceneRouter';

export const overseasScenes = scenesOf('travelApplication', []);
