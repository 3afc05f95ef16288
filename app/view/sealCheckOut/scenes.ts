import { scenesOf } from '@app/services/sceneRouter';

export const sealCheckOutScenes = scenesOf('sealCheckOut', []);
