import { scenesOf } from '@app/services/sceneRouter';

export const sealApplicationScenes = scenesOf('sealApplication', []);
