import { scenesOf } from '@app/services/sceneRouter';

export const labelScenes = scenesOf('addressBookControl', []);
